/*
 * Checks the offsets, lean and height that `BodyMotion` computes for chosen moments. Time is
 * passed in as plain milliseconds, so no clock is needed. Only the start of the breathing is
 * random, so heights are compared with some tolerance.
 */
import { expect, it } from 'vitest';
import { BodyMotion } from './BodyMotion';

const RIGHT = 2;
const LEFT = 6;

function placeAt(motion: BodyMotion, ms: number, face = RIGHT): number {
  motion.update(ms, face);
  return Math.round(motion.x);
}

it.each([
  ['an attack', 220, 1, [-7, 9, 0]],
  ["a boss's slower attack", 420, 2, [-14, 18, 0]],
])(
  'a body that attacks with %s draws back, lunges and ends where it began',
  (_, landing, reach, places) => {
    const motion = new BodyMotion();
    motion.strike(0, landing, reach);
    // Middle of drawing back, peak of the lunge, and end. With a landing of 220 these are 80, 250
    // and 440 ms.
    const moments = [(landing - 60) / 2, landing + 30, 2 * landing];
    expect(moments.map((ms) => placeAt(motion, ms))).toEqual(places);
    motion.strike(1000, landing, reach);
    expect(placeAt(motion, 1000 + landing + 30, LEFT)).toBe(-places[1]!);
  },
);

it('bends a body back when it is hit, but not during its own attack, nor again right after the last time', () => {
  const motion = new BodyMotion();
  motion.recoil(0);
  // A quarter of the recoil's 320 ms: the sine is at its peak and three quarters of the 20 pixels
  // are left.
  expect(placeAt(motion, 80)).toBe(-15);
  expect(motion.lean).toBeLessThan(-10);
  expect(placeAt(motion, 320)).toBe(0);
  // Refused, since 500 ms must lie between two recoils. Otherwise the body would be bent back
  // again at 430.
  motion.recoil(350);
  expect(placeAt(motion, 430)).toBe(0);
  motion.strike(600, 400, 1);
  // Late enough after the first recoil, but the attack lasts until 600 + 2 * 400 = 1400.
  motion.recoil(980);
  expect(placeAt(motion, 1030)).toBe(9);
});

it('lets a body fall from the sky ever faster, land on its knees and stand up', () => {
  const motion = new BodyMotion();
  motion.fall(0);
  const heights = [0, 190, 380].map((ms) => {
    motion.update(ms, RIGHT);
    return motion.y;
  });
  expect(heights).toEqual([-900, -675, 0]);
  // Halfway through the 260 ms of kneeling that follow the fall, where the body is lowest.
  motion.update(510, RIGHT);
  expect(motion.height).toBeLessThan(0.8);
  motion.update(640, RIGHT);
  expect(motion.height).toBeCloseTo(1, 1);
});

it('lets a body leap, pause in the air and land where it was', () => {
  const motion = new BodyMotion();
  motion.leap(0, 40, 80);
  // The rise ends at 200, and the dive begins only at 720.
  const places = [0, 200, 700, 850].map((ms) => {
    motion.update(ms, RIGHT);
    return [Math.round(motion.x), Math.round(motion.y)];
  });
  expect(places).toEqual([
    [0, 0],
    [40, -80],
    [40, -80],
    [0, 0],
  ]);
});

it('lets only a heavy body shift its weight and stamp between its attacks', () => {
  const motion = new BodyMotion();
  const mostLean = (isHeavy: boolean) => {
    let most = 0;
    // Longer than the 4700 ms between two stamps, so one lift is seen whatever the random start.
    for (let ms = 0; ms < 5000; ms += 50) {
      motion.update(ms, RIGHT, isHeavy);
      most = Math.max(most, motion.lean);
    }
    return most;
  };
  expect(mostLean(false)).toBe(0);
  expect(mostLean(true)).toBeGreaterThan(5);
});
