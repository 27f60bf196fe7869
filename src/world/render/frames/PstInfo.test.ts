import { describe, expect, it } from 'vitest';
import { FrameInfo } from './FrameInfo';
import { PstInfo } from './PstInfo';

const loop = (action: number, count: number) =>
  [Array.from({ length: count }, (_, f) => [action, f, 100]), 1] as const;

function descriptor(...entry: Parameters<PstInfo['init']>[1]): PstInfo {
  const info = new PstInfo();
  info.init('figure', entry);
  return info;
}

it.each([
  ['given as numbers', [13, 8, 100, 1, -1], { a: 13, f: 8, t: 100, e: 1, d: -1 }],
  ['given as text', ['13', '8', '100', '1', '-1'], { a: 13, f: 8, t: 100, e: 1, d: -1 }],
  ['with missing numbers', [2], { a: 2, f: 0, t: 100, e: 0, d: -1 }],
  ['with invalid numbers', ['x', null, '2.7'], { a: 0, f: 0, t: 2, e: 0, d: -1 }],
])('reads a picture frame %s', (_, data, fields) => {
  expect(FrameInfo.fromData(data)).toEqual(fields);
});

describe('the pictures of an action', () => {
  const figure = descriptor(1, { 0: loop(0, 2), 12: [[[11, 0]]] });
  const mount = descriptor({ 3: loop(3, 4) });

  it('finds the picture sheet for an action, whether there is one for each action or for each of its directions', () => {
    expect(figure.subPackage.getRes(3, 12)).toBe('m');
    expect(mount.subPackage.getRes(3, 25)).toBe('A3');
  });

  it("draws a flying rider with the pictures for standing, and the rider's mount with those for flying", () => {
    expect(figure.subPackage.getRealAction(4)).toBe(0);
    expect(mount.subPackage.getRealAction(4)).toBe(3);
    expect(figure.frames[4]!.frames.map(({ a, f }) => [a, f])).toEqual([
      [4, 0],
      [4, 1],
    ]);
  });

  it('plays the pictures of a flight twice if there are only a few of them', () => {
    expect(mount.frames[3]!.frames.map(({ f }) => f)).toEqual([0, 1, 2, 3, 0, 1, 2, 3]);
  });

  it('plays the pictures of an action once, unless the data say that they loop', () => {
    expect([figure.frames[0]!.isLoop, figure.frames[12]!.isLoop]).toEqual([true, false]);
    expect(descriptor({ 0: [[[0]], [[0]]] }).frames[0]!.isLoop).toBe(true);
  });
});

it('mirrors the points from which projectiles start for units that look to the left', () => {
  const points = [
    [0, -10],
    [10, -20],
    [20, -40],
    [5, -50],
  ] as const;
  const info = descriptor(1, { 0: loop(0, 1) }, [-132, -64, { 11: points }]);
  expect([info.headY, info.hurtY]).toEqual([-132, -64]);
  expect([2, 5, 6, 4].map((face) => info.getCastPt(11, face))).toEqual([
    { x: 20, y: -40 },
    { x: -5, y: -50 },
    { x: -20, y: -40 },
    undefined,
  ]);
});
