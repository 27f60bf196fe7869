import type { Point } from '../View';
import type { Kind } from './Foe';
import type { Model, Shades } from './Model';

const ice: Shades = ['#d8f4ff', '#5aa8ff', '#3a48d0'];
const bright: Shades = ['#ffffff', '#c0ecff', '#7ab8ff'];
const dark: Shades = ['#5a88f0', '#3a48d0', '#2a1f90'];

/** Adds a crystal with six faces that reflect the light. */
function shard(
  model: Model,
  [side, forward, up]: Point,
  wide: number,
  high: number,
  near = 0,
): void {
  const at = (aside: number, rise: number, out = 0): Point => [
    side + aside * wide,
    forward + out,
    up + rise * high,
  ];
  const [top, bottom, left, right, middle] = [
    at(0, 1),
    at(0, -1),
    at(-1, 0.25),
    at(1, 0.25),
    at(-0.15, 0.1, 2),
  ];
  model.plate([top, right, bottom, left], ice, { near });
  model.plate([top, left, middle], bright, { near: near + 0.4, line: 0 });
  model.plate([bottom, right, middle], dark, { near: near + 0.4, line: 0 });
  model.plate([top, right, middle], ice, { near: near + 0.4, line: 0 });
}

/** A ghost of ice from the lake. */
export const crystal: Kind = {
  colour: '#4a90e0',
  height: 120,
  head: { x: 0, y: -66, radius: 27 },
  reach: [0, 36, 60],
  slashes: 1,
  build(model) {
    const { phase, strike } = model.pose;
    const up = 62 + Math.sin(phase) * 4;
    const round = phase / 6 + Math.max(0, -strike) * 0.5;
    for (let splinter = 0; splinter < 6; splinter++) {
      const angle = round + (splinter * Math.PI) / 3;
      const reach = 38 - Math.min(0, strike) * -10 + Math.max(0, strike) * 8;
      const ahead = Math.max(0, strike) * 26;
      shard(
        model,
        [
          Math.sin(angle) * reach,
          Math.cos(angle) * reach * 0.8 + ahead,
          up - 8 + Math.sin(angle * 2) * 8,
        ],
        5.5,
        16,
      );
    }
    // The wings always show their broad side.
    const wing = (aside: number, rise: number, wide: number, high: number, near: number) =>
      shardFlat(model, model.beside([0, 0, up], aside, rise), wide, high, near);
    wing(-20, 20, 10, 30, 1);
    wing(20, 20, 10, 30, 1);
    wing(0, 28, 12, 34, 1.5);
    wing(0, 0, 27, 44, 3);
    const face = model.ball([0, 4, up + 5], [0.5, 0.5, 0.5], ice, 14);
    face.eyes({ at: [9, 10, 3], size: 8, colour: '#2a3ad0', lid: '#4a88e0' });
    face.mouth([0, 12, -10], 7, { fangs: 2, inside: '#2a2a80' });
    model.light([0, 6, up], 52, '#9ae8ff', 0.25 + Math.max(0, strike) * 0.3);
  },
};

/** Adds a crystal that faces the viewer. */
function shardFlat(model: Model, middle: Point, wide: number, high: number, near: number): void {
  const at = (aside: number, rise: number): Point =>
    model.beside(middle, aside * wide, rise * high);
  const [top, bottom, left, right, heart] = [
    at(0, 1),
    at(0, -1),
    at(-1, 0.25),
    at(1, 0.25),
    at(-0.2, 0.15),
  ];
  model.plate([top, right, bottom, left], ice, { near });
  model.plate([top, left, heart], bright, { near: near + 0.4, line: 0 });
  model.plate([left, bottom, heart], ice, { near: near + 0.4, line: 0 });
  model.plate([bottom, right, heart], dark, { near: near + 0.4, line: 0 });
}
