import { blinks, type Moment, phaseOf } from '../actions';
import { bob, SEAT } from '../saddle';
import type { Direction, Point } from '../View';

/** Pose of a hero in one picture. Lengths are in pixels, most other values from -1 to 1. */
export interface Pose {
  /** Height of the body above its usual position. */
  rise: number;
  /** Inclination of the trunk; positive values lean forwards. */
  lean: number;
  /** Rotation of the trunk as an angle. The right shoulder is behind for positive values. */
  twist: number;
  /** Distance of the hips ahead of the feet. */
  weight: number;
  /** Distance of the left foot ahead of the body. The right foot is as far behind. */
  step: number;
  /** Height of the raised foot: the left one for positive values, the right one for negative ones. */
  lift: number;
  /** Movement of the cloth: sideways, backwards, and the wave along the hem. */
  sway: number;
  drag: number;
  wave: number;
  hair: number;
  rightHand: Point;
  leftHand: Point;
  /** Direction in which the sword in the right hand points. Without it, the hand is empty. */
  blade?: Point;
  /** Path of the sword just before this picture, which leaves a crescent of light. */
  swing?: Swing;
  blink?: boolean;
  /** Expression of the face, by default a smile. */
  mood?: 'merry' | 'proud' | 'stern';
  /** Whether the legs are bent at both sides of a mount. */
  astride?: boolean;
  shout?: boolean;
  /** Whether the hero looks defeated, with lowered lids and corners of the mouth. */
  downcast?: boolean;
}

export interface Swing {
  /** Positions of the sword along its path, from the oldest to the newest. */
  grips: Grip[];
  strength: number;
}

export interface Grip {
  hand: Point;
  blade: Point;
}

const { sin, cos, abs } = Math;

export function heroPose(moment: Moment): Pose {
  switch (moment.action) {
    case 'stand':
      return { ...stand(phaseOf(moment)), blink: blinks(moment) };
    case 'walk':
      return walk(phaseOf(moment));
    case 'fly':
      return fly(phaseOf(moment));
    case 'ride':
      return ride(phaseOf(moment));
    case 'glide':
      return glide(phaseOf(moment));
    case 'attack':
      return attack(moment);
  }
}

function stand(phase: number): Pose {
  const breath = sin(phase);
  return {
    rise: breath * 1.7 + 0.6,
    lean: 0,
    twist: 0.06 + breath * 0.05,
    weight: 0,
    step: 0,
    lift: 0,
    sway: sin(phase - 0.5) * 0.35,
    drag: 0,
    wave: breath * 0.5,
    hair: sin(phase - 0.9),
    rightHand: [-17 - breath * 0.5, 3, 39],
    leftHand: [17 + breath * 0.5, 3, 39],
    blade: [-0.35, 0.55, -0.45],
  };
}

/** Returns a walking pose. The shoulders rotate against the feet; cloth and hair follow a little later. */
function walk(phase: number): Pose {
  const swing = sin(phase);
  return {
    rise: abs(swing) * -3.4 + 3.4,
    lean: 0.3,
    twist: swing * 0.4,
    weight: 1,
    step: swing * 1.1,
    lift: cos(phase) * 1.1,
    sway: sin(phase - 0.7) * 0.9,
    drag: 0.5 + cos(2 * phase) * 0.15,
    wave: phase,
    hair: sin(phase - 1) * 1.5,
    rightHand: [-18, -swing * 13, 39 + abs(swing) * 3],
    leftHand: [18, swing * 15, 40 + abs(swing) * 4],
    blade: [-0.3, -0.65 - 0.3 * swing, -0.45 + 0.25 * cos(phase)],
  };
}

function fly(phase: number): Pose {
  return {
    rise: sin(phase) * 1.5 + 16,
    lean: 0.35,
    twist: 0.15 + sin(phase) * 0.06,
    weight: 0,
    step: 0.55,
    lift: 0.15,
    sway: sin(phase) * 0.3,
    drag: 1.1 + 0.2 * sin(phase),
    wave: phase * 2,
    hair: sin(phase) * 0.8,
    rightHand: [-18, -11, 46 + sin(phase)],
    leftHand: [13, 13, 52 + sin(phase)],
  };
}

/**
 * Returns a riding pose: the hero leans low above the mount's neck and follows its movement a little later. The sword
 * is behind the shoulder.
 */
function ride(phase: number): Pose {
  const late = phase - 0.5;
  return {
    rise: SEAT - 24 + bob(late) * 1.3,
    lean: 0.62 + sin(late) * 0.2,
    twist: 0.2,
    weight: -2,
    step: 0,
    lift: 0,
    sway: sin(late) * 0.4,
    drag: 1.35 + sin(phase - 1.2) * 0.45,
    wave: phase,
    hair: sin(phase - 1.2) * 1.8,
    rightHand: [-20, -2, 50 + sin(late) * 2],
    leftHand: [9, 17, 42],
    blade: [-0.45, -0.75, 0.5],
    astride: true,
  };
}

/** Returns the pose of a hero who stands on a mount with bent knees and leans into the wind. */
function glide(phase: number): Pose {
  const late = phase - 0.5;
  return {
    ...fly(phase),
    rise: SEAT + bob(late) * 1.3,
    lean: 0.4 + sin(late) * 0.08,
    step: 0.6,
    lift: 0,
    drag: 1.35 + sin(phase - 1.2) * 0.35,
    wave: phase,
    hair: sin(phase - 1.2) * 1.8,
    rightHand: [-20, -6, 47 + sin(late) * 2],
    leftHand: [15, 10, 49 + sin(late) * 2],
    blade: [-0.45, -0.75, 0.5],
  };
}

/**
 * Poses of the body in the six pictures of an attack: ready, back, far back with a raised foot, a long step forward,
 * follow through, return. Hair and cloth follow the body a little later.
 */
const stances = [
  {
    rise: -1,
    lean: 0,
    twist: 0.2,
    weight: 0,
    step: 0.1,
    sway: 0,
    drag: 0,
    hair: 0,
    lift: 0,
    wave: 0,
  },
  {
    rise: -3,
    lean: -0.35,
    twist: 0.7,
    weight: -5,
    step: 0.2,
    sway: 0.5,
    drag: -0.3,
    hair: 1.5,
    lift: 0.4,
    wave: 1,
  },
  {
    rise: -1,
    lean: -0.55,
    twist: 0.95,
    weight: -7,
    step: 0.5,
    sway: 0.8,
    drag: -0.2,
    hair: 1,
    lift: 1.3,
    wave: 2,
  },
  {
    rise: -7,
    lean: 1,
    twist: -0.6,
    weight: 7,
    step: 1.4,
    sway: -0.6,
    drag: 1.3,
    hair: -1.5,
    lift: 0,
    wave: 3,
  },
  {
    rise: -8,
    lean: 0.95,
    twist: -0.85,
    weight: 8,
    step: 1.4,
    sway: -0.8,
    drag: 0.5,
    hair: -0.4,
    lift: 0,
    wave: 4,
  },
  {
    rise: -3,
    lean: 0.3,
    twist: -0.2,
    weight: 2,
    step: 0.6,
    sway: 0.3,
    drag: -0.3,
    hair: 1,
    lift: 0,
    wave: 5,
  },
];

type Arms = [rightHand: Point, blade: Point, leftHand: Point];

/**
 * Positions of hands and sword in an attack from above. Start and end are similar to standing, so that attacks can
 * follow one another without a jump.
 */
const downwards: Arms[] = [
  [
    [-18, 4, 43],
    [-0.5, 0.5, 0.1],
    [17, 3, 41],
  ],
  [
    [-20, -6, 66],
    [-0.55, -0.6, 0.75],
    [17, 17, 52],
  ],
  [
    [-19, -9, 74],
    [-0.35, -0.85, 0.65],
    [16, 27, 56],
  ],
  [
    [2, 20, 50],
    [0.55, 0.95, 0.05],
    [20, -30, 52],
  ],
  [
    [9, 17, 38],
    [0.9, 0.45, -0.3],
    [20, -29, 48],
  ],
  [
    [-8, 10, 38],
    [0.2, 0.6, -0.35],
    [17, 0, 40],
  ],
];

const across: Arms[] = [
  [
    [-12, 12, 44],
    [0.2, 0.6, 0],
    [17, 3, 41],
  ],
  [
    [5, 14, 50],
    [0.8, 0.45, 0.2],
    [18, 8, 46],
  ],
  [
    [10, 10, 54],
    [0.8, 0.2, 0.65],
    [18, 14, 48],
  ],
  [
    [-9, 20, 48],
    [-0.5, 0.95, 0],
    [19, -30, 54],
  ],
  [
    [-21, 9, 44],
    [-1, 0.2, -0.05],
    [19, -27, 47],
  ],
  [
    [-19, 5, 41],
    [-0.6, 0.45, -0.3],
    [17, 3, 40],
  ],
];

const upwards: Arms[] = [
  [
    [-18, 3, 37],
    [-0.4, 0.4, -0.6],
    [17, 3, 41],
  ],
  [
    [-20, -5, 33],
    [-0.5, -0.2, -0.85],
    [17, 17, 50],
  ],
  [
    [-19, -10, 32],
    [-0.4, -0.55, -0.75],
    [16, 27, 54],
  ],
  [
    [-2, 20, 55],
    [0.2, 0.95, 0.45],
    [20, -29, 48],
  ],
  [
    [3, 14, 67],
    [0.35, 0.45, 0.95],
    [20, -30, 44],
  ],
  [
    [-11, 8, 47],
    [0, 0.6, 0.15],
    [17, 0, 40],
  ],
];

const blows = [downwards, across, upwards];

/** Returns an attack that also moves sideways. If `way` is 1, it ends on the hero's left. */
const aside = (arms: Arms[], way: 1 | -1): Arms[] =>
  arms.map(([hand, blade, left], moment) => {
    const out = [0, -0.5, -0.9, 0.9, 1.1, 0.2][moment]! * way;
    return [
      [hand[0] + out * 7, hand[1], hand[2]],
      [blade[0] * 0.4 + out, blade[1] * 0.5, blade[2]],
      left,
    ];
  });

/**
 * Attacks of a hero who faces the viewer or turns the back. They also move sideways, because a straight attack would be
 * visible only as a line.
 */
const seenAlong = [aside(downwards, 1), aside(across, -1), aside(upwards, 1)];
/**
 * Attacks of a hero who is seen half from behind. They don't end on the left, because they would seem to go backwards.
 */
const seenFromBehind = [aside(downwards, -1), aside(across, -1), upwards];
const blowsTowards: Record<Direction, Arms[][]> = {
  0: seenAlong,
  1: blows,
  2: blows,
  3: seenFromBehind,
  4: seenAlong,
};

function attack({ picture, direction }: Moment): Pose {
  const arms = blowsTowards[direction][Math.floor(picture / stances.length)]!;
  const moment = picture % stances.length;
  const [rightHand, blade, leftHand] = arms[moment]!;
  return {
    ...stances[moment]!,
    rightHand,
    blade,
    leftHand,
    shout: moment === 3 || moment === 4,
    swing: swingAt(arms, moment),
  };
}

function swingAt(arms: Arms[], moment: number): Swing | undefined {
  const grips = arms.slice(2, moment + 1).map(([hand, blade]) => ({ hand, blade }));
  if (moment === 3) return { grips, strength: 1 };
  if (moment === 4) return { grips, strength: 0.6 };
  return undefined;
}
