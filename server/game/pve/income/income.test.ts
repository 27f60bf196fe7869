/*
 * Checks what a hero earns while the player is offline: coins, levels, gear, stones from smelting,
 * and the bonus of privilege cards. The first test moves the clock between leaving and login,
 * while the others use the away command, which pays for a span directly. The figures are read from
 * report 1015 and compared with the player's real gains.
 */
import { expect, it } from 'vitest';
import { features } from '#server/features';
import { BagType } from '#tables/items/BagType';
import { ServerBed } from '../../../../test/serverBed';

const HOUR = 3_600_000;
const FIELD = 1001;

/** Each case has a time offline and the number of minutes that are paid for it. */
it.each([
  ['4 minutes', HOUR / 15, undefined],
  ['an hour', HOUR, 60],
  ['8 hours', 8 * HOUR, 480],
  ['10 hours, of which 8 count in full', 10 * HOUR, 540],
  ['3 days, of which one is paid', 72 * HOUR, 960],
])('pays the offline income for %s', (_, time, minutes) => {
  const bed = new ServerBed(features);
  const yun = bed.join('云起', 10);
  yun.leave();
  bed.time += time;
  yun.received.length = 0;
  const { coin } = yun.player.stored;
  yun.login();
  const [report] = yun.told(1015);
  // The report gives the whole absence, not the paid part: 4320 minutes for 3 days. Below 5
  // minutes there is no report, and both sides are undefined.
  expect(report && Math.round(report.time! / 60_000)).toBe(minutes && time / 60_000);
  const earned = minutes ? Math.round(minutes * bed.game.tables.OfflineIncome[FIELD]!.coin) : 0;
  expect(yun.player.stored.coin - coin).toBe(earned);
  expect(report?.totalCoin ?? 0).toBe(earned);
});

it('reports the levels and the gear that the hero has really gained offline', () => {
  const bed = new ServerBed(features);
  const yun = bed.join();
  const gear = () => bed.game.goods.entries(yun.player, BagType.EQUIPMENT).length;
  const before = gear();
  bed.chance = 0.01;
  yun.type('@ away 8h');
  const [report] = yun.told(1015);
  expect(report).toMatchObject({ beforeLevel: 1, afterLevel: yun.player.role.level });
  expect(report!.afterLevel).toBeGreaterThan(1);
  // The hero must find at least as much gear as fits, or the gain would stay below this number.
  const room = bed.game.tables.Backpack[BagType.EQUIPMENT]!.defaultNum - before;
  expect(gear() - before).toBe(room);
  expect(report!.setDTO).toContainEqual({ key: '1', value: String(room) });
  // The report replaces the usual messages about new items.
  expect(yun.told(1060)).toEqual([]);
});

it("smelts gear that was found offline and does not fit into the bag, if the player's VIP level allows it", () => {
  const bed = new ServerBed(features);
  const yun = bed.join('云起', 10);
  yun.type('@ vip 3');
  bed.chance = 0.01;
  yun.type('@ away 8h');
  const stones = Number(yun.told(1015)[0]!.setDTO!.find(({ key }) => key === '4')!.value);
  expect(stones).toBeGreaterThan(0);
  expect(yun.count('10002')).toBe(stones);
});

it('increases the offline income with privilege cards, and lists them in the report', () => {
  const bed = new ServerBed(features);
  const yun = bed.join();
  yun.type('@ pay 2 2');
  yun.type('@ away 8h');
  const { beforeCoin, totalCoin, cardIds } = yun.told(1015)[0]!;
  // Card 2 adds 0.2 to the factor of 1, so 1000 coins before the bonus would become 1200.
  expect([totalCoin, cardIds]).toEqual([Math.round(1.2 * beforeCoin!), [2]]);
});
