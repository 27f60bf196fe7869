import { expect, it } from 'vitest';
import { Fighter } from '#server/fight/Fighter';
import { Currency } from '#tables/items/Currency';
import { bed, useOwnServer, yun } from '../../../test/ownServer';

useOwnServer(20);

const info = () => yun.ask(1751, {});
const challenge = (guid = info().rankDTOs!.at(-1)!.guid) => yun.ask(1752, { guid });
const rival = () => bed.game.maps.instanceOf(yun.player)!.field.find(Fighter)[0]!;

it('a newcomer meets five above the last place, beats the nearest and stands there', () => {
  const before = info();
  expect(before).toMatchObject({ selfRank: 0, challengeCount: 10, highestInHistory: 0 });
  const ranks = before.rankDTOs!.map(({ rank }) => rank);
  expect(ranks).toHaveLength(5);
  expect(ranks[0]).toBeGreaterThanOrEqual(600);
  expect(ranks.at(-1)).toBeGreaterThan(900);

  expect(challenge()).toMatchObject({ code: { ok: true }, challengeCount: 9 });
  expect(yun.told(1201)[0]).toMatchObject({ mapType: 4 });
  expect(yun.told(1105)[0]!.arenaPlayerDTOs).toMatchObject([{ id: rival().id }]);
  const coins = yun.count(Currency.COIN);
  yun.type('@ win');
  expect(yun.told(1755)).toMatchObject([{ isWin: 1, rank: ranks.at(-1) }]);
  expect(yun.count(Currency.COIN)).toBeGreaterThan(coins);
  yun.ask(1758, {});
  expect(bed.game.maps.isOnField(yun.player)).toBe(true);
  expect(info()).toMatchObject({ selfRank: ranks.at(-1), highestInHistory: ranks.at(-1) });
});

it.each([
  ['falls', () => yun.type('@ lose'), 1],
  ['is not through after a minute and a half', () => bed.pass(91_000, 1000), 1],
  ['leaves', () => yun.ask(1758, {}), 0],
  ['is cut off', () => yun.leave(), 0],
])('whoever %s has lost, and keeps its place', (_, end, results) => {
  challenge();
  end();
  expect(yun.told(1755)).toHaveLength(results);
  if (results) expect(yun.told(1755)[0]).toMatchObject({ isWin: 0, rank: 0 });
  yun.leave();
  yun.login();
  expect(bed.game.maps.isOnField(yun.player)).toBe(true);
  expect(info()).toMatchObject({ selfRank: 0, challengeCount: 9 });
  expect(challenge().code!.ok).toBe(true);
});
