import { blinks, type Moment, phaseOf } from '../actions';
import type { Point } from '../View';

/** How a hero holds itself for one picture. Lengths are pixels, the others run from -1 to 1. */
export interface Pose {
  /** How far the body stands above its usual height. */
  rise: number;
  /** Forwards when positive. */
  lean: number;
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
  shout?: boolean;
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
    case 'attack':
      return attack(moment);
  }
}

function stand(phase: number): Pose {
  return {
    rise: sin(phase) * 1.2 + 0.6,
    lean: 0,
    step: 0,
    lift: 0,
    sway: sin(phase) * 0.15,
    drag: 0,
    wave: sin(phase) * 0.4,
    hair: sin(phase - 0.6) * 0.6,
    rightHand: [-17, 3, 39],
    leftHand: [17, 3, 39],
    blade: [-0.35, 0.55, -0.45],
  };
}

function walk(phase: number): Pose {
  const swing = sin(phase);
  return {
    rise: abs(swing) * 3.2,
    lean: 0.12,
    step: swing,
    lift: cos(phase),
    sway: swing * 0.5,
    drag: 0.35,
    wave: phase,
    hair: sin(phase - 0.8),
    rightHand: [-17, -swing * 9, 38],
    leftHand: [18, swing * 17, 40 + abs(swing) * 5],
    blade: [-0.3, -0.65 - 0.3 * swing, -0.45 + 0.25 * cos(phase)],
  };
}

function fly(phase: number): Pose {
  return {
    rise: sin(phase) * 1.5 + 16,
    lean: 0.3,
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

/** How the body goes along with a blow: ready, lift, far back, strike, follow through, return. */
const stances = [
  { rise: 0, lean: 0, step: 0, sway: 0, drag: 0, hair: 0, lift: 0, wave: 0 },
  { rise: 1, lean: -0.1, step: -0.3, sway: 0.2, drag: 0, hair: 0.5, lift: 0, wave: 1 },
  { rise: 2, lean: -0.15, step: -0.4, sway: 0.3, drag: 0.1, hair: 0.6, lift: 0, wave: 2 },
  { rise: -2, lean: 0.45, step: 0.9, sway: -0.4, drag: 0.7, hair: -1, lift: 0, wave: 3 },
  { rise: -2, lean: 0.4, step: 0.9, sway: -0.3, drag: 0.5, hair: -0.6, lift: 0, wave: 4 },
  { rise: 0, lean: 0.15, step: 0.4, sway: 0, drag: 0.2, hair: 0, lift: 0, wave: 5 },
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
    [17, 8, 48],
  ],
  [
    [-19, -9, 74],
    [-0.35, -0.85, 0.65],
    [17, 10, 50],
  ],
  [
    [2, 20, 50],
    [0.55, 0.95, 0.05],
    [17, -9, 44],
  ],
  [
    [9, 17, 38],
    [0.9, 0.45, -0.3],
    [17, -9, 42],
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
    [18, -2, 42],
  ],
  [
    [10, 10, 54],
    [0.8, 0.2, 0.65],
    [19, -6, 43],
  ],
  [
    [-9, 20, 48],
    [-0.5, 0.95, 0],
    [17, -8, 46],
  ],
  [
    [-21, 9, 44],
    [-1, 0.2, -0.05],
    [16, 2, 44],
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
    [17, 8, 46],
  ],
  [
    [-19, -10, 32],
    [-0.4, -0.55, -0.75],
    [17, 10, 48],
  ],
  [
    [-2, 20, 55],
    [0.2, 0.95, 0.45],
    [17, -9, 42],
  ],
  [
    [3, 14, 67],
    [0.35, 0.45, 0.95],
    [17, -10, 40],
  ],
  [
    [-11, 8, 47],
    [0, 0.6, 0.15],
    [17, 0, 40],
  ],
];

const blows = [downwards, across, upwards];

/** Towards the player and away, a blow straight ahead would show as a line: there it cuts from side to side. */
const broadBlows = blows.map((arms) =>
  arms.map(([hand, blade, left], moment): Arms => {
    const aside = [0, -0.5, -0.9, 0.9, 1.1, 0.2][moment]!;
    const way = arms === across ? -1 : 1;
    return [
      [hand[0] + aside * way * 7, hand[1], hand[2]],
      [blade[0] * 0.4 + aside * way, blade[1] * 0.5, blade[2]],
      left,
    ];
  }),
);

function attack({ picture, direction }: Moment): Pose {
  const blow = blows[Math.floor(picture / stances.length)]!;
  // Half from behind, the blow upwards runs across the picture by itself.
  const isSeenAlong = direction === 0 || direction === 4 || (direction === 3 && blow !== upwards);
  const arms = isSeenAlong ? broadBlows[blows.indexOf(blow)]! : blow;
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
