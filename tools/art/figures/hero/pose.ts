import { blinks, type Moment, phaseOf } from '../actions';
import { bob, SEAT } from '../saddle';
import type { Direction, Point } from '../View';

/** How a hero holds itself for one picture. Lengths are pixels, the others run from -1 to 1. */
export interface Pose {
  /** How far the body stands above its usual height. */
  rise: number;
  /** Forwards when positive. */
  lean: number;
  /** How far the trunk has turned: the right shoulder is behind when it is positive. An angle. */
  twist: number;
  /** How far the hips are ahead of the feet. */
  weight: number;
  /** The left foot's way forward; the right one goes back as far. */
  step: number;
  /** The foot that is in the air: the left one when positive. */
  lift: number;
  /** Cloth swinging to the side, cloth dragged behind, and the wave along the hem. */
  sway: number;
  drag: number;
  wave: number;
  hair: number;
  rightHand: Point;
  leftHand: Point;
  /** Where the sword in the right hand points; without it the hand is empty. */
  blade?: Point;
  /** The way that the sword has just come; it leaves a crescent of light. */
  swing?: Swing;
  blink?: boolean;
  /** What its face tells; a smile unless told. */
  mood?: 'merry' | 'proud' | 'stern';
  /** The legs are bent at both sides of a mount. */
  astride?: boolean;
  shout?: boolean;
  /** Beaten: the lids are lowered, and the corners of the mouth hang. */
  downcast?: boolean;
}

export interface Swing {
  /** The sword's positions in turn. */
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

/** The shoulders turn against the feet; cloth and hair are a little late. */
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

/** Low over the mount's neck, and a little later than the mount; the sword is ready behind the shoulder. */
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

/**
 * How the body goes along with a blow: ready, weight back, far back with a foot in the air, a long step into the blow,
 * follow through, return. Hair and cloth are where the body was a moment before.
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

/** Begin and end are close to standing, so that blows follow one another without a jump. */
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

/** A blow that cuts from one side to the other: it ends on the left one when `way` is 1. */
const aside = (arms: Arms[], way: 1 | -1): Arms[] =>
  arms.map(([hand, blade, left], moment) => {
    const out = [0, -0.5, -0.9, 0.9, 1.1, 0.2][moment]! * way;
    return [
      [hand[0] + out * 7, hand[1], hand[2]],
      [blade[0] * 0.4 + out, blade[1] * 0.5, blade[2]],
      left,
    ];
  });

/** Towards the player and away, a blow straight ahead would show as a line. */
const seenAlong = [aside(downwards, 1), aside(across, -1), aside(upwards, 1)];
/** Half from behind, one that ended on the left would seem to go backwards. */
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
