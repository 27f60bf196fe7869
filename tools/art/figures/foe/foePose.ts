import { blinks, type Moment, phaseOf } from '../actions';

/** Pose of a monster in one picture. `ahead` and `rise` are in pixels, most other values from -1 to 1. */
export interface FoePose {
  /** Progress of the animation as an angle; a full turn leads back to its first picture. */
  phase: number;
  /** Offsets of the whole body, forwards and upwards. */
  ahead: number;
  rise: number;
  /** Height of the feet above the ground. */
  jump: number;
  /** Inclination of the body above the feet. Positive values lean forwards. */
  lean: number;
  /** Factor by which the body is stretched vertically. */
  stretch: number;
  /** Size of the steps, from 0 (standing) to 1 (walking). */
  stride: number;
  /** Progress of an attack, from -1 (drawn back) to 1 (hit). */
  strike: number;
  blink: boolean;
  shout: boolean;
}

/** Returns the pose for a picture. `slams` is for monsters that attack from above with all their weight. */
export function foePose(moment: Moment, slams = false): FoePose {
  const phase = phaseOf(moment);
  const still = { phase, ahead: 0, rise: 0, jump: 0, lean: 0, stride: 0, strike: 0, shout: false };
  if (moment.action === 'attack') {
    const pose = { ...still, ...blow(moment.picture), blink: false };
    return slams ? { ...pose, jump: 0, stretch: weight[moment.picture]! } : pose;
  }
  if (moment.action === 'walk') {
    const up = Math.abs(Math.sin(phase));
    return {
      ...still,
      rise: up * 6,
      lean: 0.2 + Math.cos(2 * phase) * 0.12,
      stretch: 0.95 + up * 0.09,
      stride: 1,
      blink: false,
    };
  }
  return { ...still, stretch: 1 + Math.sin(phase) * 0.035, blink: blinks(moment) };
}

/** Returns the pose for a picture of an attack: crouched, lower, a jump, hit, follow through, return. */
const blow = (picture: number) => ({
  ahead: [-3, -9, -6, 24, 20, 6][picture]!,
  rise: [0, 0, 4, 4, 0, 0][picture]!,
  jump: [0, 0, 24, 4, 0, 0][picture]!,
  lean: [-0.2, -0.5, -1.1, 1.3, 1.2, 0.25][picture]!,
  stretch: [0.9, 0.78, 1.14, 1.06, 0.84, 1.03][picture]!,
  strike: [-0.1, -0.5, -1, 1, 0.8, 0.2][picture]!,
  shout: picture >= 2 && picture <= 4,
});

/** Factor by which the body is stretched vertically in each picture of an attack from above. */
const weight = [0.98, 1.04, 1.12, 0.84, 0.78, 0.94];
