import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { Battlefield } from '#server/fight/Battlefield';
import { Hero } from '#server/fight/Hero';
import { applyDamage, resolveHits } from '#server/fight/harm';
import { Realm } from '#server/fight/Realm';
import { populate } from '#server/fight/spawning';
import { $DD } from '#tables/DD';
import { seededRandom } from '#tools/art/random';
import { createHero, leaveWorld, line } from '../../../test/field';
import { stepFrame, useSteppedClock } from '../../../test/frames';

const MINUTE = 60_000;
const DURATION = 15 * MINUTE;
const SERVER_STEP = 100;
/**
 * Chance per server step that the hero dies. The chance of a map change is the same. Each happens about every 15
 * seconds.
 */
const CHANCE = SERVER_STEP / 15_000;
const MAX_IDLE_MS = 10_000;
const MAPS = [1001, 1002];

beforeEach(() => {
  useSteppedClock();
  vi.spyOn(Math, 'random').mockImplementation(seededRandom(1));
});
afterEach(() => {
  leaveWorld();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/** Lets the hero fight, die and travel. Returns the longest time in milliseconds that it was idle. */
function fight(frame: number): number {
  const onHit = vi.fn();
  const realm = new Realm($DD, Date.now, Math.random);
  const fields = MAPS.map((id) => {
    const field = new Battlefield(realm, id, $DD.maps[$DD.MapLine[id]!.resPath]!);
    populate(field, true);
    return field;
  });
  const role = { ...createHero(), level: 5 };
  const hero = new Hero(realm, {
    userId: '',
    serverId: 1,
    role,
    petId: 101,
    coin: 0,
    diamond: 0,
  } as never);
  let [field] = fields as [Battlefield];
  const enter = (next: Battlefield) => {
    field = next;
    line.enter(next, hero);
    const { answer } = line;
    line.answer = (cmd, record) => {
      if (cmd === 1302 && record.attackerId === hero.id) onHit();
      if (cmd !== 1201) answer(cmd, record);
      else {
        field.leave(hero);
        enter(fields.find(({ mapId }) => mapId === record.mapId)!);
      }
    };
  };
  enter(field);

  let longest = 0;
  let lastActive = Date.now();
  let before = '';
  let steps = 0;
  for (let passed = 0; passed < DURATION; passed += frame) {
    stepFrame(frame);
    for (; steps * SERVER_STEP < passed; steps++) {
      line.deliver(field.advance());
      if (Math.random() < CHANCE)
        getProxySync(ServiceId.MAP)!.changeMap(MAPS[Number(field.mapId === MAPS[0])]!);
      if (Math.random() < CHANCE && hero.isAlive) {
        applyDamage(hero, 1, 1e6);
        resolveHits(field, hero, [{ targetId: hero.id, type: 1, value: 1 }]);
      }
    }
    const { x, y } = Core.unitEntity!.unit!;
    const now = `${x} ${y} ${onHit.mock.calls.length}`;
    if (now !== before || !hero.isAlive) lastActive = Date.now();
    before = now;
    longest = Math.max(longest, Date.now() - lastActive);
  }
  return longest;
}

it.each([16, 66, 120])(
  'the hero never stands idle for more than ten seconds in a long series of fights, at %i ms per frame',
  { timeout: 60_000 },
  (frame) => {
    expect(fight(frame)).toBeLessThan(MAX_IDLE_MS);
  },
);
