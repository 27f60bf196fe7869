import { blinks, type Moment, phaseOf } from '../actions';
import type { BeastLook } from './BeastLook';

/** How an animal holds itself for one picture. */
export interface BeastPose {
  /** How far the whole body is ahead of its place, and above it. */
  ahead: number;
  rise: number;
  /** The head's nod, in pixels downwards. */
  nod: number;
  tail: number;
  /** For each leg: how far it reaches forwards, and whether it is in the air. */
  legs: { reach: number; lift: number }[];
  blink: boolean;
  /** The mouth is open, and claws flash. */
  bites: boolean;
}

/** Front left, front right, hind left, hind right: crosswise legs move together. */
const beat = [0, Math.PI, Math.PI, 0];

export function beastPose(moment: Moment, stance?: BeastLook['stance']): BeastPose {
  const pose = poseOf(moment);
  if (moment.action === 'attack' && stance) return leap(pose);
  if (moment.action !== 'stand' || !stance) return pose;
  if (stance === 'crouching') {
    const legs = pose.legs.map((_, leg) => ({ reach: leg < 2 ? 9 : -4, lift: 0 }));
    return { ...pose, rise: pose.rise - 5, ahead: 3, nod: pose.nod + 7, tail: 1, legs };
  }
  const legs = pose.legs.map((leg, index) => (index === 1 ? { reach: 12, lift: 13 } : leg));
  return { ...pose, rise: pose.rise + 3, nod: pose.nod - 5, legs };
}

function poseOf(moment: Moment): BeastPose {
  if (moment.action === 'attack') return pounce(moment.picture);
  const phase = phaseOf(moment);
  if (moment.action === 'walk') {
    return {
      ahead: 0,
      rise: Math.abs(Math.sin(phase)) * 3.5,
      nod: Math.sin(phase * 2) * 1.2,
      tail: Math.sin(phase),
      legs: beat.map((offset) => ({
        reach: Math.sin(phase + offset) * 8,
        lift: Math.max(0, Math.cos(phase + offset)) * 5,
      })),
      blink: false,
      bites: false,
    };
  }
  return {
    ahead: 0,
    rise: Math.sin(phase) * 0.8,
    nod: Math.sin(phase - 0.7) * 0.7,
    tail: Math.sin(phase),
    legs: beat.map(() => ({ reach: 0, lift: 0 })),
    blink: blinks(moment),
    bites: false,
  };
}

/** Lords throw all their weight into it. */
const leap = (pose: BeastPose): BeastPose => ({
  ...pose,
  ahead: pose.ahead * 1.5,
  rise: pose.rise * (pose.rise > 0 ? 2 : 1.3),
  nod: pose.nod * 2,
});

/** Crouch, crouch lower, leap, land, return. */
function pounce(picture: number): BeastPose {
  const ahead = [0, -7, -10, 16, 13, 4][picture]!;
  const rise = [0, -3, -5, 11, 5, 0][picture]!;
  const stretch = [0, 2, 4, 11, 6, 1][picture]!;
  const front = { reach: ahead * 0.3 + stretch, lift: Math.max(0, rise) };
  const hind = { reach: -ahead * 0.5, lift: Math.max(0, rise * 0.3) };
  return {
    ahead,
    rise,
    nod: [0, 2, 4, -3, 1, 0][picture]!,
    tail: [0, 0.6, 1, -1, -0.6, 0][picture]!,
    legs: [front, front, hind, hind],
    blink: false,
    bites: picture === 3 || picture === 4,
  };
}
