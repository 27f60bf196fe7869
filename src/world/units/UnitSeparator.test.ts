import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { stepFrames, useSteppedClock } from '../../../test/frames';
import type { GUnit } from './GUnit';
import { UnitSeparator } from './UnitSeparator';

const HEIGHT = 120;

/** Creates a unit with the members that the separator uses. */
function fighter(guid: number, x: number, y: number) {
  const unit = {
    guid,
    x,
    y,
    offsetX: 0,
    offsetY: 0,
    bodyHeight: HEIGHT,
    flying: false,
    isBoss: false,
    setOffset(offsetX: number, offsetY: number) {
      Object.assign(unit, { offsetX, offsetY });
    },
  };
  return unit;
}
type Fighter = ReturnType<typeof fighter>;

const separator = new UnitSeparator();
let crowd: Fighter[] = [];

function gather(...fighters: Fighter[]): void {
  crowd = fighters;
  for (const member of crowd) separator.add(member as unknown as GUnit);
  Core.unitEntity = { unit: crowd[0] } as never;
}

const seen = ({ x, y, offsetX, offsetY }: Fighter) => ({ x: x + offsetX, y: y + offsetY });

function distance(one: Fighter, other: Fighter): number {
  const [a, b] = [seen(one), seen(other)];
  return Math.hypot(a.x - b.x, a.y - b.y);
}

const closest = (): number =>
  Math.min(
    ...crowd.flatMap((one, index) => crowd.slice(0, index).map((other) => distance(one, other))),
  );

beforeAll(() => Global.initTick());

beforeEach(() => {
  useSteppedClock();
});

afterEach(() => {
  for (const member of crowd) separator.remove(member as unknown as GUnit);
  Core.unitEntity = undefined;
  vi.useRealTimers();
});

it('draws two fighters side by side, without moving the hero', () => {
  gather(fighter(1, 500, 500), fighter(2, 520, 505));
  stepFrames(1500);
  const [hero, wolf] = crowd.map(seen);
  expect(hero).toEqual({ x: 500, y: 500 });
  expect(wolf!.x - hero!.x).toBeGreaterThan(0.9 * HEIGHT);
  expect(Math.abs(wolf!.y - hero!.y)).toBeLessThan(30);
});

it('keeps many attackers in the same place visible, and lets them stand still', () => {
  const places = [-40, -20, 20, 40, 10, -10];
  gather(fighter(1, 500, 500), ...places.map((x, index) => fighter(2 + index, 500 + x, 510 - x)));
  stepFrames(3000);
  expect(closest()).toBeGreaterThan(0.5 * HEIGHT);
  const before = crowd.map(seen);
  stepFrames(160);
  for (const [index, member] of crowd.entries()) {
    expect(
      Math.hypot(seen(member).x - before[index]!.x, seen(member).y - before[index]!.y),
    ).toBeLessThan(4);
  }
});

it('lets fighters come to rest even if there is not enough room for all', () => {
  gather(...Array.from({ length: 24 }, (_, index) => fighter(index, 500 + (index % 5), 500)));
  stepFrames(5000);
  let way = 0;
  for (let frame = 0; frame < 60; frame++) {
    const before = crowd.map(seen);
    stepFrames(16);
    crowd.map(seen).forEach(({ x, y }, index) => {
      way += Math.hypot(x - before[index]!.x, y - before[index]!.y);
    });
  }
  expect(way / crowd.length).toBeLessThan(40);
});

it.each([
  ['with nobody else near', 0],
  ['while many others fight', 60],
])('a unit that runs to the other side of its enemy goes around the enemy, %s', (_, others) => {
  const runner = fighter(2, 440, 500);
  const away = Array.from({ length: others }, (_, index) => fighter(3 + index, 300 * index, 2000));
  gather(fighter(1, 500, 500), runner, ...away);
  stepFrames(1000);
  let nearest = Number.POSITIVE_INFINITY;
  for (; runner.x < 560; runner.x += 4) {
    stepFrames(16);
    nearest = Math.min(nearest, closest());
  }
  stepFrames(2000);
  expect(nearest).toBeGreaterThan(0.45 * HEIGHT);
  expect(seen(runner).x).toBeGreaterThan(500 + 0.9 * HEIGHT);
});
