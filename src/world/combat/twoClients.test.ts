import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { Point } from '#engine/geometry';
import { Battlefield } from '#server/fight/Battlefield';
import { Hero } from '#server/fight/Hero';
import type { Message } from '#server/fight/messages';
import { Realm } from '#server/fight/Realm';
import { populate } from '#server/fight/spawning';
import { seededRandom } from '#tools/art/random';
import { useSteppedClock } from '../../../test/frames';

const FIELD = 1001;
const FRAME = 16;
const MINUTE = 60_000;
const SERVER_STEP = 6 * FRAME;
/** Frames that a message may take from one client to the other */
const MAX_DELAY_FRAMES = 6;

beforeEach(() => {
  useSteppedClock();
  vi.spyOn(console, 'info').mockImplementation(() => {});
  vi.spyOn(Math, 'random').mockImplementation(seededRandom(1));
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/** Creates a client with its own module instances, as on another phone. */
async function openClient(id: number) {
  vi.resetModules();
  const { createHero, line } = await import('../../../test/field');
  const { ticker } = await import('#engine/time/ticker');
  const { singleton } = await import('#framework/core/singleton');
  const { $DD } = await import('#tables/DD');
  const { FightController } = await import('#world/units/FightController');
  const role = { ...createHero(id), level: 5 };
  /** Returns the position at which the client shows a unit. */
  const placeOf = (guid: number): Point => {
    const { x, y } = singleton(FightController).getEntity(guid)!;
    return { x, y };
  };
  return { id, line, ticker, $DD, role, placeOf, way: [] as Point[] };
}

it('two players who fight on a field see each other at the right positions', async () => {
  const clients = [await openClient(1_000_000_001), await openClient(1_000_000_002)] as const;
  const [{ $DD }] = clients;
  const realm = new Realm($DD, Date.now, Math.random);
  const field = new Battlefield(realm, FIELD, $DD.maps[$DD.MapLine[FIELD]!.resPath]!);
  populate(field, true);
  const deliver = (messages: readonly Message[]) => {
    for (const { to, cmd, record } of messages) {
      clients.find(({ id }) => id === to)!.line.push(cmd, record as never);
    }
  };
  for (const { line, role } of clients) {
    line.deliver = deliver;
    line.enter(
      field,
      new Hero(realm, { userId: '', serverId: 1, role, petId: 101, coin: 0, diamond: 0 }),
    );
  }

  let worst = 0;
  for (let passed = 0; passed < MINUTE; passed += FRAME) {
    vi.advanceTimersByTime(FRAME);
    for (const { ticker } of clients) ticker.step();
    if (passed % SERVER_STEP === 0) deliver(field.advance());
    if (passed < 10 * FRAME) continue;
    clients.forEach(({ id, placeOf, way }, index) => {
      way.unshift(placeOf(id));
      way.length = Math.min(way.length, MAX_DELAY_FRAMES);
      const seen = clients[1 - index]!.placeOf(id);
      worst = Math.max(
        worst,
        Math.min(...way.map(({ x, y }) => Math.hypot(x - seen.x, y - seen.y))),
      );
    });
  }
  expect(worst).toBeLessThan(20);
});
