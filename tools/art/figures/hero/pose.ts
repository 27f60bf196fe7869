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
  /** The ways that the sword has just come; each leaves a crescent, the older one a fainter. */
  swings?: Swing[];
  blink?: boolean;
  shout?: boolean;
}

/** The sword at the beginning and the end of a stroke. */
export interface Swing {
  from: Grip;
  to: Grip;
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
      return attack(moment.picture);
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
    leftHand: [17, swing * 9, 38],
    blade: [-0.25, -0.75 - 0.12 * swing, -0.35],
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

/** Ready, lift, far back, strike, follow through, return. */
const blow: Pose[] = [
  {
    ...{ rise: 0, lean: 0, step: 0, sway: 0, drag: 0, hair: 0, lift: 0, wave: 0 },
    rightHand: [-18, 4, 43],
    leftHand: [17, 3, 41],
    blade: [-0.5, 0.5, 0.1],
  },
  {
    ...{ rise: 1, lean: -0.1, step: -0.3, sway: 0.2, drag: 0, hair: 0.5, lift: 0, wave: 1 },
    rightHand: [-20, -6, 66],
    leftHand: [17, 8, 48],
    blade: [-0.55, -0.6, 0.75],
  },
  {
    ...{ rise: 2, lean: -0.15, step: -0.4, sway: 0.3, drag: 0.1, hair: 0.6, lift: 0, wave: 2 },
    rightHand: [-19, -9, 74],
    leftHand: [17, 10, 50],
    blade: [-0.35, -0.85, 0.65],
  },
  {
    ...{ rise: -2, lean: 0.45, step: 0.9, sway: -0.4, drag: 0.7, hair: -1, lift: 0, wave: 3 },
    rightHand: [2, 20, 50],
    leftHand: [17, -9, 44],
    blade: [0.55, 0.95, 0.05],
    shout: true,
  },
  {
    ...{ rise: -2, lean: 0.4, step: 0.9, sway: -0.3, drag: 0.5, hair: -0.6, lift: 0, wave: 4 },
    rightHand: [9, 17, 38],
    leftHand: [17, -9, 42],
    blade: [0.9, 0.45, -0.3],
    shout: true,
  },
  {
    ...{ rise: 0, lean: 0.15, step: 0.4, sway: 0, drag: 0.2, hair: 0, lift: 0, wave: 5 },
    rightHand: [-8, 10, 38],
    leftHand: [17, 0, 40],
    blade: [0.2, 0.6, -0.35],
  },
];

function attack(picture: number): Pose {
  const stroke = (end: number, strength: number): Swing => ({
    from: gripOf(blow[end - 1]!),
    to: gripOf(blow[end]!),
    strength,
  });
  const swings = [[], [], [], [stroke(3, 1)], [stroke(3, 0.4), stroke(4, 1)], []];
  return { ...blow[picture]!, swings: swings[picture]! };
}

const gripOf = ({ rightHand, blade }: Pose): Grip => ({ hand: rightHand, blade: blade! });
