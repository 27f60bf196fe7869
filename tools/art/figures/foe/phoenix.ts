/*
 * Builds the bird round a single wing beat. `beat` bends the wings and also sets `up`, the height
 * to which the tail, wings, feet, body and crest are tied, so the body sinks as the wings rise.
 * The wing outlines go through one helper that mirrors them for the two sides.
 */
import type { Point } from '../View';
import type { Kind } from './Foe';
import type { Shades } from './Model';

const red: Shades = ['#ffc07a', '#f0502a', '#a01838'];
const gold: Shades = ['#fffac0', '#ffc02a', '#e0701a'];
const eye: Shades = ['#b8f8ff', '#2ab0e0', '#1a4aa0'];

/** A young phoenix. */
export const phoenix: Kind = {
  colour: '#e06a3a',
  height: 104,
  head: { x: 0, y: -62, radius: 24 },
  reach: [0, 34, 46],
  build(model) {
    const { phase, stride, strike } = model.pose;
    // An attack overrides the flapping. Any negative strike holds the wings up at 1 and any
    // positive one holds them at -0.7, whatever its size, so the wings change at once when the
    // sign does.
    const beat = strike < 0 ? 1 : strike > 0 ? -0.7 : Math.sin(phase);
    // The body is at 26 with the wings fully up and at 34 with them fully down.
    const up = 30 - beat * 4;
    for (const plume of [-1, 0, 1]) {
      const wave = Math.sin(phase - 1 + plume) * 5;
      // The absolute value makes both outer plumes end 8 lower than the middle one.
      const end: Point = [plume * 26 + wave, -46 - stride * 6, up - 4 + Math.abs(plume) * -8];
      model.limb(
        [[0, -12, up + 6], [plume * 14, -32, up + 4 - wave * 0.4], end],
        [6, 5, 4],
        red,
        -8,
      );
      const tip: Point = [end[0] * 1.35, end[1] - 14, end[2] - 4];
      // The gold blade passes through `end`, where it is widest, so the eye spot lands in its
      // middle. For plume 1 without a wave, it runs from side 18.2 through 26 to 35.1.
      model.limb([[end[0] * 0.7, end[1] + 10, end[2] + 2], end, tip], [3, 9, 1], gold, -7);
      model.ball(end, [4.4, 4.4, 4.4], eye, -6);
    }
    for (const side of [-1, 1]) {
      // The lift grows with the distance from the body: at a beat of 1, a point 62 out rises by
      // about 26, but one 10 out by only 4.2, so the wing tilts from the shoulder.
      const at = (wide: number, high: number): Point => [
        side * wide,
        -5 - wide * 0.12,
        up + 20 + high + beat * wide * 0.42,
      ];
      model.plate(
        [
          at(10, 8),
          at(34, 20),
          at(62, 22),
          at(58, 8),
          at(50, 8),
          at(48, -6),
          at(38, -3),
          at(34, -15),
          at(12, -10),
        ],
        gold,
        { near: -3 },
      );
      // Using the same helper as the gold plate keeps this smaller one in place on it through the
      // whole beat.
      model.plate(
        [at(10, 8), at(32, 19), at(50, 19), at(40, 8), at(34, 2), at(24, -3), at(12, -6)],
        red,
        { near: -2 },
      );
      model.limb(
        [
          [side * 6, 4, up + 4],
          [side * 7, 9 + strike * 8, up - 8],
        ],
        [3, 2],
        gold,
        1,
      );
    }
    model.ball([0, -2, up + 14], [18, 20, 17], red);
    model.ball([0, 10, up + 13], [13, 10, 13], gold, 2);
    const head = model.ball([0, 10, up + 36], [19, 18, 18], red, 5);
    for (const feather of [-1, 0, 1]) {
      const tip: Point = [
        feather * 13,
        -4,
        up + 72 - Math.abs(feather) * 8 + Math.sin(phase + feather),
      ];
      model.limb([[feather * 4, 6, up + 50], [feather * 9, 0, up + 61], tip], [3, 2.4, 2], red, 4);
      model.ball(tip, [5, 5, 5], gold, 5);
    }
    head.eyes({ at: [9, 15, 2], size: 6.6, colour: '#3a6ae0' });
    head.patch([-14, 13, -5], 3.6, 2.4, '#ff9a70');
    head.patch([14, 13, -5], 3.6, 2.4, '#ff9a70');
    model.limb(
      [
        [0, 26, up + 34],
        [0, 34, up + 31],
        [0, 35, up + 27],
      ],
      [5, 3.4, 0.8],
      gold,
      9,
    );
  },
};
