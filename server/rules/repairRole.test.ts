/*
 * Puts a damaged role into a store that exists only in memory, starts a game on that store, and
 * checks the player that comes out. The repair is not called directly, so the cases also depend on
 * the game applying it to stored roles.
 */
import { expect, it } from 'vitest';
import { features } from '#server/features';
import { newRole } from '#server/game/boot/newRole';
import { Store, type StoredRole } from '#server/store/Store';
import { ServerBed, TestPlayer } from '../../test/serverBed';

it.each<[string, object, object, object]>([
  ['a level beyond the last', { level: 9999 }, {}, { level: 100 }],
  ['a job that no longer exists', { job: '77' }, {}, { job: '1' }],
  ['invalid numbers', { level: null, exp: 'x' }, { coin: null }, { level: 1, exp: 0 }],
  ['a skill and a breakthrough out of reach', {}, { skills: { 1001: 9999 }, rebirth: 99 }, {}],
])('repairs a saved role with %s, so that it can be played', (_, damage, others, mended) => {
  const role = { ...newRole({ id: 1_000_000_000, name: '云起' }), ...damage };
  const store = new Store();
  store.putFirst({
    userId: 'yun',
    serverId: 1,
    role,
    coin: 5,
    diamond: 0,
    ...others,
  } as StoredRole);
  const { game } = new ServerBed(features, store);
  const yun = new TestPlayer(game, game.players.get(role.id)!);
  expect(yun.told(1201)).toHaveLength(1);
  expect(yun.player.role).toMatchObject(mended);
  expect(yun.power).toBeGreaterThan(0);
  yun.type('@ item 10201 10');
  // The balance starts at 5, or at 0 where `coin` was null, so reaching 10 needs a command that
  // works on the repaired number.
  expect(yun.player.stored.coin).toBeGreaterThanOrEqual(10);
});
