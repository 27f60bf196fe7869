import { expect, it } from 'vitest';
import { Fighter } from '#server/fight/Fighter';
import { DAY, HOUR } from '#server/rules/Clock';
import { Currency } from '#tables/items/Currency';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';
import { PlayerFight } from '../PlayerFight';

useOwnServer(20);

const info = () => yun.ask(1751, {});
const challenge = (guid = info().rankDTOs!.at(-1)!.guid) => yun.ask(1752, { guid });
const rival = () => bed.game.maps.instanceOf(yun.player)!.field.find(Fighter)[0]!;

it('offers a newcomer to the arena five opponents, and gives the winner the rank of the beaten opponent', () => {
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
  ['dies', () => yun.type('@ lose'), 1],
  ['has not won after 90 seconds', () => bed.pass(91_000, 1000), 1],
  ['leaves', () => yun.ask(1758, {}), 0],
  ['loses the connection', () => yun.leave(), 0],
])('an arena player who %s loses the fight, but no rank', (_, end, results) => {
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

it('refuses invalid opponents and rewards in the arena, and sells more challenges only after some are used', () => {
  yun.type('@ place 450');
  const stranger = info().rankDTOs![0]!.guid - 1;
  const attempts = [
    challenge(yun.player.id),
    challenge(stranger),
    yun.ask(1759, { rewardID: 1 }),
    yun.ask(1759, { rewardID: 1 }),
    yun.ask(1759, { rewardID: 12 }),
    yun.ask(1754, {}),
  ];
  expect(attempts.map(({ code }) => code!.code ?? 'ok')).toEqual([
    8002,
    8005,
    'ok',
    8010,
    8011,
    8007,
  ]);
  expect(info()).toMatchObject({ challengeCount: 10, rewardList: [1], buyCount: 0 });
});

it("mails the reward for a player's rank in the arena at midnight, and resets the number of challenges", () => {
  yun.type('@ place 12');
  challenge();
  yun.ask(1758, {});
  yun.received.length = 0;
  bed.pass(DAY, HOUR);
  expect(yun.told(1751).at(-1)).toMatchObject({ selfRank: 12, challengeCount: 10 });
  const titles = yun.ask(1701, {}).mailDTO!.map(({ title }) => title);
  expect(titles).toContain('竞技场排名奖励');
});

it('a higher VIP level allows more arena challenges, and used ones come back one per hour', () => {
  expect(info()).toMatchObject({ challengeCount: 10, recoveryTime: 0 });
  yun.player.role.vipLevel = 2;
  info();
  bed.pass(3 * HOUR, HOUR);
  expect(info()).toMatchObject({ challengeCount: 12, recoveryTime: 0, replyCount: 2 });
});

it('in a fight between two players, nobody can do damage in the first seconds, and whoever leaves loses', () => {
  const ann = bed.join('安', 20);
  const results: unknown[] = [];
  const fight = new PlayerFight(bed.game, {
    map: 3801,
    sides: [yun.player, ann.player],
    finish: (winner, loser, hasLeft) => results.push([winner, loser, hasLeft]),
  });
  const teams = [yun, ann].map(({ player }) => fight.instance.heroOf(player)!.team);
  expect([teams, fight.instance.field.isPeaceful]).toEqual([[0, 1], true]);
  bed.pass(3100);
  expect(fight.instance.field.isPeaceful).toBe(false);
  fight.leave(ann.player);
  fight.leave(yun.player);
  expect(results).toEqual([[yun.player, ann.player, true]]);
  expect([yun, ann].map(({ player }) => bed.game.maps.isOnField(player))).toEqual([true, true]);
});
