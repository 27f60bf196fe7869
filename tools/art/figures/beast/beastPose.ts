import { blinks, type Moment, phaseOf } from '../actions';
import type { BeastLook } from './BeastLook';

/** Pose of an animal in one picture. */
export interface BeastPose {
  /** Offsets of the whole body, forwards and upwards, in pixels. */
  ahead: number;
  rise: number;
  /** Angle by which the chest is higher than the rump, in radians. */
  pitch: number;
  /** Distance by which the neck is stretched, in pixels. */
  neck: number;
  /** Downward movement of the head in pixels. */
  nod: number;
  /** Rotation of the tail's root, and of its tip, which follows a little later. */
  tail: number;
  tailTip: number;
  /** Position of the ears, from 0 (upright) to 1 (laid back). */
  ears: number;
  /** Position of each paw in pixels, forwards and above the ground. */
  legs: Leg[];
  blink: boolean;
  /** Whether the mouth is open. */
  bites: boolean;
  /** Size of the claw marks in front of the animal, where 0 stands for none. */
  claws: number;
}

interface Leg {
  reach: number;
  lift: number;
}

/** Phases of the legs in a step: front left, front right, hind left, hind right. Diagonal legs move together. */
const beat = [0, Math.PI, Math.PI, 0];
const { sin, cos, abs, max } = Math;

export function beastPose(moment: Moment, stance?: BeastLook['stance']): BeastPose {
  const pose = poseOf(moment);
  if (moment.action === 'attack' && stance) return slam[moment.picture]!;
  if (moment.action !== 'stand' || !stance) return pose;
  if (stance === 'crouching') {
    const legs = pose.legs.map((_, leg) => ({ reach: leg < 2 ? 9 : -4, lift: 0 }));
    return { ...pose, rise: pose.rise - 5, ahead: 3, nod: pose.nod + 7, tail: 1, legs };
  }
  const legs = pose.legs.map((leg, index) => (index === 1 ? { reach: 12, lift: 13 } : leg));
  return { ...pose, rise: pose.rise + 3, nod: pose.nod - 5, legs };
}

function poseOf(moment: Moment): BeastPose {
  if (moment.action === 'attack') return pounce[moment.picture]!;
  const phase = phaseOf(moment);
  return moment.action === 'walk' ? trot(phase) : breathe(phase, blinks(moment));
}

/** Returns a pose for walking. The back swings between the steps, and head and tail follow a little later. */
const trot = (phase: number): BeastPose => ({
  ahead: 0,
  rise: abs(sin(phase)) * 5 - 1,
  pitch: cos(2 * phase) * 0.07,
  neck: sin(2 * phase) * 1.5,
  nod: sin(2 * phase - 1) * 2.2,
  tail: sin(phase) * 1.3,
  tailTip: sin(phase - 1.2) * 1.6,
  ears: 0.2 + sin(2 * phase) * 0.2,
  legs: beat.map((offset) => ({
    reach: sin(phase + offset) * 12,
    lift: max(0, cos(phase + offset)) * 8,
  })),
  blink: false,
  bites: false,
  claws: 0,
});

/** Returns a jumping pose: the body is contracted, then stretched with both front or both hind paws ahead. */
export function gallop(phase: number): BeastPose {
  const paws = [0, 0.5, Math.PI - 0.2, Math.PI + 0.3];
  return {
    ...trot(phase),
    rise: 0,
    pitch: cos(phase) * 0.09 + 0.02,
    neck: sin(phase) * 2,
    nod: sin(phase - 1) * 2.5,
    ears: 0.6,
    legs: paws.map((offset) => ({
      reach: sin(phase + offset) * 19,
      lift: 3 + max(0, cos(phase + offset)) * 9,
    })),
  };
}

/** Returns a standing pose. The ears move with each blink. */
const breathe = (phase: number, blink: boolean): BeastPose => ({
  ahead: 0,
  rise: sin(phase) * 1.1,
  pitch: sin(phase) * 0.045,
  neck: 0,
  nod: sin(phase - 0.9) * 1.5 + (blink ? 1.5 : 0),
  tail: sin(phase) * 1.5,
  tailTip: sin(phase - 1.3) * 2,
  ears: blink ? 0.7 : 0,
  legs: beat.map(() => ({ reach: 0, lift: 0 })),
  blink,
  bites: false,
  claws: 0,
});

const paws = (front: Leg, hind: Leg): Leg[] => [
  front,
  { reach: front.reach + 4, lift: front.lift * 0.7 },
  hind,
  { reach: hind.reach - 4, lift: hind.lift * 0.7 },
];

const calm = {
  ahead: 0,
  rise: 0,
  neck: 0,
  nod: 0,
  tail: 1,
  tailTip: 1,
  ears: 0,
  blink: false,
  bites: false,
  claws: 0,
};
const low: Leg = { reach: 0, lift: 0 };

/** Poses of an attack: ready, back on the haunches, a jump with paws and jaws ahead, a bite, return. */
const pounce: BeastPose[] = [
  {
    ...calm,
    ahead: -1,
    rise: -1,
    pitch: -0.05,
    nod: 1,
    tail: 0.5,
    tailTip: 0,
    legs: paws(low, low),
  },
  {
    ...calm,
    ahead: -9,
    rise: -3,
    pitch: 0.16,
    nod: -1,
    tail: 1.5,
    tailTip: 2.5,
    ears: 0.3,
    legs: paws({ reach: 3, lift: 3 }, { reach: 3, lift: 0 }),
  },
  {
    ...calm,
    ahead: -17,
    rise: -5,
    pitch: 0.42,
    nod: -3,
    tail: 2.2,
    ears: 0.6,
    legs: paws({ reach: 12, lift: 16 }, { reach: 6, lift: 0 }),
  },
  {
    ...calm,
    ahead: 18,
    rise: 13,
    pitch: 0.42,
    neck: 5,
    nod: 5,
    tail: -1.5,
    tailTip: -3,
    ears: 1,
    legs: paws({ reach: 36, lift: 26 }, { reach: -6, lift: 5 }),
    bites: true,
    claws: 1,
  },
  {
    ...calm,
    ahead: 22,
    rise: 7,
    pitch: -0.16,
    neck: 6,
    nod: -7,
    tailTip: -2,
    ears: 0.8,
    legs: paws({ reach: 26, lift: 0 }, { reach: 8, lift: 10 }),
    bites: true,
    claws: 1,
  },
  {
    ...calm,
    ahead: 8,
    rise: 1,
    pitch: 0.08,
    tailTip: 2,
    ears: 0.2,
    legs: paws({ reach: 10, lift: 4 }, { reach: 4, lift: 0 }),
  },
];

/** Poses of a boss's attack: crouched, rising, upright on the hind legs, a blow with both front paws, low, return. */
const slam: BeastPose[] = [
  { ...calm, ahead: -6, rise: -3, pitch: -0.15, nod: 3, legs: paws({ reach: 4, lift: 0 }, low) },
  { ...calm, ahead: -4, rise: 2, pitch: 0.6, ears: 0.4, legs: paws({ reach: 22, lift: 62 }, low) },
  {
    ...calm,
    ahead: 2,
    rise: 8,
    pitch: 1.1,
    neck: 6,
    nod: -3,
    tail: 2,
    tailTip: 3,
    ears: 1,
    legs: paws({ reach: 26, lift: 120 }, low),
    bites: true,
  },
  {
    ...calm,
    ahead: 28,
    rise: 6,
    pitch: 0.05,
    neck: 4,
    tail: -2,
    tailTip: -3,
    ears: 1,
    legs: paws({ reach: 40, lift: 12 }, { reach: -14, lift: 4 }),
    bites: true,
    claws: 2,
  },
  {
    ...calm,
    ahead: 24,
    rise: -3,
    pitch: -0.16,
    nod: 2,
    tail: 2,
    ears: 0.8,
    legs: paws({ reach: 26, lift: 0 }, { reach: 2, lift: 0 }),
    bites: true,
    claws: 1.5,
  },
  { ...calm, ahead: 8, pitch: 0.06, legs: paws({ reach: 8, lift: 4 }, low) },
];
