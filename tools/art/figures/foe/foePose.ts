import { blinks, type Moment, phaseOf } from '../actions';

/** How a monster holds itself for one picture. Lengths are pixels, the others run from -1 to 1. */
export interface FoePose {
  /** The way once round the action, as an angle. */
  phase: number;
  /** How far the whole body is ahead of its place, and above it. */
  ahead: number;
  rise: number;
  /** Backwards when negative; the feet stay. */
  lean: number;
  /** Taller than usual above one. */
  stretch: number;
  /** The strength of its steps: nothing while it stands. */
  stride: number;
  /** From -1, all drawn back, to 1, the blow itself. */
  strike: number;
  blink: boolean;
  shout: boolean;
}

export function foePose(moment: Moment): FoePose {
  const phase = phaseOf(moment);
  const still = { phase, ahead: 0, rise: 0, lean: 0, stride: 0, strike: 0, shout: false };
  if (moment.action === 'attack') return { ...still, ...blow(moment.picture), blink: false };
  if (moment.action === 'walk') {
    const up = Math.abs(Math.sin(phase));
    return {
      ...still,
      rise: up * 4,
      lean: 0.1,
      stretch: 0.98 + up * 0.05,
      stride: 1,
      blink: false,
    };
  }
  return { ...still, stretch: 1 + Math.sin(phase) * 0.02, blink: blinks(moment) };
}

/** Ready, draw back, draw far back, strike, follow through, return. */
const blow = (picture: number) => ({
  ahead: [0, -5, -9, 17, 14, 4][picture]!,
  rise: [0, 0, -1, 4, 0, 0][picture]!,
  lean: [0, -0.4, -0.7, 0.9, 0.7, 0.15][picture]!,
  stretch: [1, 0.95, 0.9, 1.08, 0.98, 1][picture]!,
  strike: [0, -0.6, -1, 1, 0.8, 0.2][picture]!,
  shout: picture === 3 || picture === 4,
});
