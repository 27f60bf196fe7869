import { describe, expect, it } from 'vitest';
import { arrange, type Placed } from './arrange';
import type { Flow, Place } from './layout';

type Parts = Record<string, Part>;

/** A part that records its position. Texts that wrap are 20 high for each 100 of their length. */
class Part implements Placed {
  hidden = false;
  wraps = false;
  fixed: { w?: number; h?: number } = {};
  spot: number[] = [];
  readonly members?: Part[];

  constructor(
    readonly place: Place & Flow,
    readonly size: [number, number] = [0, 0],
    readonly parts?: Parts,
  ) {
    this.members = parts && Object.values(parts);
  }

  measure(width = this.size[0]): { width: number; height: number } {
    if (!this.wraps) return { width: this.size[0], height: this.size[1] };
    return { width, height: 20 * Math.ceil(this.size[0] / width) };
  }

  put(...spot: number[]): void {
    this.spot = spot;
  }
}

const part = (place: Place, width = 10, height = 10) => new Part(place, [width, height]);
const box = (place: Place & Flow, parts: Parts) => new Part(place, [0, 0], parts);
const hidden = (place: Place = {}) => Object.assign(part(place), { hidden: true });
const wrapped = (place: Place, length: number) =>
  Object.assign(part(place, length, 20), { wraps: true });

function spots(parts: Parts): Record<string, number[]> {
  return Object.fromEntries(
    Object.entries(parts).flatMap(([key, each]) => [
      [key, each.spot],
      ...Object.entries(each.parts ? spots(each.parts) : {}),
    ]),
  );
}

describe('the places of a component 200 × 100', () => {
  it.each<[string, Flow, Parts, Record<string, number[]>]>([
    [
      'at edges, in the centre, and stretched between edges',
      {},
      {
        a: part({ right: 5, bottom: 5 }),
        b: part({ center: true }),
        c: part({ x: 5, right: 5, y: 1, h: 7 }),
        d: part({ cover: 4 }),
        e: part({ w: 'full', center: 'y' }),
      },
      {
        a: [185, 85, 10, 10],
        b: [95, 45, 10, 10],
        c: [5, 1, 190, 7],
        d: [4, 4, 192, 92],
        e: [0, 45, 200, 10],
      },
    ],
    [
      'a row at the right edge of a box is as wide as its members',
      {},
      {
        box: box(
          { x: 20, y: 10, right: 0, bottom: 0 },
          {
            row: box({ right: 8, y: 3, flow: 'row', gap: 6 }, { a: part({}), b: part({}, 20, 30) }),
          },
        ),
      },
      {
        box: [20, 10, 180, 90],
        row: [156, 13, 36, 30],
        a: [156, 23, 10, 10],
        b: [172, 13, 20, 30],
      },
    ],
    [
      'visible parts close the gap of a hidden one',
      { flow: 'row', gap: 10, align: 'start' },
      { a: hidden(), b: part({}), c: hidden(), d: part({}), e: hidden() },
      {
        a: [0, 0, 10, 10],
        b: [0, 0, 10, 10],
        c: [20, 0, 10, 10],
        d: [20, 0, 10, 10],
        e: [40, 0, 10, 10],
      },
    ],
    [
      'in a column, one part grows, one wraps its text, and one has a fixed position',
      { flow: 'column', pad: [10, 20], gap: 5 },
      {
        text: wrapped({ w: 'full' }, 300),
        rest: box({ w: 'full', grow: 1 }, { corner: part({ right: 0, bottom: 0 }) }),
        free: part({ x: 1, y: 2 }),
      },
      {
        text: [20, 10, 160, 40],
        rest: [20, 55, 160, 35],
        corner: [170, 80, 10, 10],
        free: [1, 2, 10, 10],
      },
    ],
    [
      'a short text that may wrap is only as wide as its letters',
      { flow: 'column' },
      { short: wrapped({}, 30), long: wrapped({}, 300) },
      { short: [85, 0, 30, 20], long: [0, 20, 200, 40] },
    ],
    [
      'a group without a given size is as big as its parts',
      { flow: 'column' },
      { box: box({}, { a: part({ x: 30, y: 5 }), b: part({ x: 0, y: 20 }) }), c: part({}) },
      { box: [80, 0, 40, 30], a: [110, 5, 10, 10], b: [80, 20, 10, 10], c: [95, 30, 10, 10] },
    ],
  ])('arranges the parts of a component: %s', (_, flow, parts, expected) => {
    arrange({ place: flow, members: Object.values(parts) }, 200, 100);
    expect(spots(parts)).toEqual(expected);
  });

  it('uses the size that code has set for a part instead of the size in the layout', () => {
    const wide = Object.assign(part({ right: 0 }), { fixed: { w: 50 } });
    arrange({ place: {}, members: [wide] }, 200, 100);
    expect(wide.spot).toEqual([150, 0, 50, 10]);
  });

  it.each<Flow>([{}, { flow: 'column', align: 'start' }])(
    'a component is not higher than the maximum height of its part (%o)',
    (flow) => {
      const tall = part({ maxH: 30 }, 10, 50);
      expect(arrange({ place: flow, members: [tall] }).height).toBe(30);
      expect(tall.spot).toEqual([0, 0, 10, 30]);
    },
  );

  it('makes a component as high as its content if no height is given', () => {
    const members = [wrapped({ w: 'full' }, 250), part({})];
    expect(arrange({ place: { flow: 'column', gap: 4 }, members }, 100)).toMatchObject({
      width: 100,
      height: 74,
    });
  });
});
