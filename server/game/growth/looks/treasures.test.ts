/*
 * Plays out requests on a fresh test server per test, to check how treasures are owned, worn,
 * upgraded and joined into formations. The steps within a test build on each other: items are put
 * in the bag just before the request that spends them, and the worn treasure or reached level
 * carries over to the next step.
 */
import { expect, it } from 'vitest';
import { features } from '#server/features';
import { growthLines } from '#tables/balance/growth';
import { ServerBed } from '../../../../test/serverBed';

const [BELL, FLAG, JADE] = ['14201', '12035', '12033'];

it('shows a worn treasure to other players; after an upgrade, its owner gets the reply before the announcement', () => {
  const bed = new ServerBed(features);
  const yun = bed.join();
  const ann = bed.join('安');
  yun.item(BELL);
  yun.item(JADE, growthLines.fabao.price(2));
  expect(yun.ask(2953, { fabaoId: 1 }).code).toMatchObject({ ok: false, code: 3102 });
  expect(yun.ask(2952, { fabaoId: 1 }).fabaoId).toBe(1);
  yun.ask(2953, { fabaoId: 1 });
  expect(yun.player.role.fabao).toEqual([1, 1]);
  // Putting the treasure on has already announced level 1, so the list is emptied to leave the
  // upgrade as the only announcement.
  ann.received.length = 0;
  expect(yun.ask(2955, { fabaoId: 1 })).toMatchObject({ curFabaoLevel: 2 });
  expect(yun.received.map(({ cmd }) => cmd).filter((cmd) => [2954, 2955].includes(cmd))).toEqual([
    2955, 2954,
  ]);
  expect(ann.told(2954)).toEqual([{ roleId: yun.player.id, fabaoId: 1, curFabaoLevel: 2 }]);
  yun.ask(2953, { fabaoId: 0 });
  expect(yun.player.role.fabao).toEqual([]);
});

it('a set of treasures gives a bonus once it is complete, and a higher one after all of them are upgraded', () => {
  const bed = new ServerBed(features);
  const yun = bed.join();
  const raise = (group = 1) => yun.ask(2957, { group });
  const { harmAdd } = bed.game.strength.of(yun.player);
  yun.item(BELL);
  yun.ask(2952, { fabaoId: 1 });
  // Group 1 exists but its treasures aren't all owned yet, while group 9 isn't in the table at
  // all.
  expect([raise().code?.code, raise(9).code?.code]).toEqual([1012, 3101]);
  yun.type('@ looks');
  expect(raise()).toMatchObject({ group: 1, fzLv: 1 });
  yun.item(FLAG, growthLines.formation.price(2));
  expect(raise().code?.code).toBe(1012);
  yun.type('@ raise treasures 3');
  // The flags pay for one step only, so the second request passes the level check and then fails
  // on the price.
  expect([raise().fzLv, raise().code?.code]).toEqual([2, 1005]);
  expect(bed.game.strength.of(yun.player).harmAdd - harmAdd).toBeCloseTo(0.02);
  yun.type('@ raise formations 99');
  expect(raise().code?.code).toBe(3104);
  expect(yun.ask(2951, {}).fzInfo).toEqual([1, 2, 3].map((key) => ({ key, value: 8 })));
});
