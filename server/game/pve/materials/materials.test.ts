/*
 * Plays the floors of a materials dungeon and checks attempts, unlocking, purchases and clearing
 * without a fight. The helper clear enters a floor, wins it, reads result 1554 and leaves again,
 * so that the next request comes from the field. Group 1 on the board holds the highest cleared
 * floor, the attempts left and the attempts bought.
 */
import { expect, it } from 'vitest';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';
import { refused } from '../../../../test/serverBed';

useOwnServer(20);

const enter = (id: number) => yun.ask(1552, { id }).code;
const gear = () => yun.ask(1551, {}).dto![0];
const clear = (id: number) => {
  enter(id);
  yun.type('@ win');
  const [result] = yun.told(1554);
  yun.ask(1553, {});
  return result!;
};

it('puts the materials of a cleared floor into the bag, and unlocks the next floor', () => {
  // Floor 102 stays locked until 101 is cleared.
  expect(enter(102)).toMatchObject(refused(6051));
  expect(enter(101)).toMatchObject({ ok: true });
  expect(yun.received.map(({ cmd }) => cmd).slice(0, 2)).toEqual([1552, 1201]);
  yun.type('@ win');
  // One of the two daily attempts is left after the win.
  const group = { type: '1', maxlevel: 101, count: 1, buycount: 0 };
  expect(yun.told(1554)).toMatchObject([{ id: 101, win: true, group }]);
  const stones = yun.told(1554)[0]!.itemDTO!.find(({ itemId }) => itemId === '12001')!;
  expect(yun.count('12001')).toBeGreaterThanOrEqual(stones.count!);
  yun.ask(1553, {});
  expect(bed.game.maps.isOnField(yun.player)).toBe(true);
  expect(clear(102)).toMatchObject({ id: 102, win: true });
  // Floors 101 and 102 share their attempts, and both are used now.
  expect(enter(102)).toMatchObject(refused(2611));
});

// The last column is the number of results the player is told. Leaving ends the run without one.
it.each([
  ['the hero dies', () => void yun.type('@ lose'), 1],
  ['the time is up', () => bed.pass(301_000, 1000), 1],
  ['the player leaves', () => {}, 0],
])('a materials dungeon uses no attempt when %s', (_, end, results) => {
  enter(101);
  end();
  expect(yun.told(1554)).toHaveLength(results);
  yun.ask(1553, {});
  expect(gear()).toMatchObject({ maxlevel: 0, count: 2 });
});

it('refuses a floor of a materials dungeon to heroes below the required level', () => {
  clear(101);
  clear(102);
  // Restores the attempts, which the two clears have used up, so that the refusal can only come
  // from the level.
  yun.type('@ tries');
  expect(enter(103)).toMatchObject(refused(1000));
});

it('sells attempts at materials dungeons at rising prices up to a limit, and resets the free ones at midnight', () => {
  clear(101);
  clear(101);
  expect(yun.ask(1556, { type: 1 }).code).toMatchObject(refused(1002));
  yun.player.stored.diamond = 100;
  expect(yun.ask(1556, { type: 1 })).toMatchObject({ type: 1, count: 1, buyCount: 1 });
  yun.ask(1556, { type: 1 });
  // The two purchases cost 50 diamonds together. The third is refused because of the limit,
  // although there is money left.
  expect(yun.player.stored.diamond).toBe(50);
  expect(yun.ask(1556, { type: 1 }).code).toMatchObject(refused(6055));
  bed.pass(13 * 3_600_000, 60_000);
  // Midnight restores the attempts and the purchases, but the cleared floor stays.
  expect(yun.told(1551).at(-1)!.dto![0]).toMatchObject({ maxlevel: 101, count: 2, buycount: 0 });
});

it('gives the materials of cleared floors without a fight, and doubles them at weekends', () => {
  clear(101);
  const { itemDTO: once } = clear(102);
  bed.pass(3 * 24 * 3_600_000, 600_000);
  enter(101);
  // Clearing without a fight is refused inside a dungeon, so the player has to leave first.
  expect(yun.ask(1555, {}).code).toMatchObject(refused(2603));
  yun.ask(1553, {});
  const { itemDTO, group } = yun.ask(1555, {});
  expect(group).toMatchObject([{ type: '1', count: 0 }]);
  // Two attempts, each doubled for the weekend: if floor 102 gave 10 once, this gives 40.
  expect(itemDTO![0]!.count).toBe(2 * 2 * once![0]!.count!);
  expect(yun.ask(1555, {}).code).toMatchObject(refused(2611));
});

it('clears the next floor without a fight, too, if the player has reached its level', () => {
  clear(101);
  const { id, start } = bed.game.tables.Materials[102]!;
  // At exactly the required level, floor 102 can be cleared without having been fought before.
  yun.player.role.level = start;
  expect(yun.ask(1555, {}).group).toMatchObject([{ type: '1', maxlevel: id }]);
});
