/*
 * Tests the shops and the money tree through client requests against the real tables. Rows are
 * looked up by their properties instead of fixed ids, where possible. The steps within a test
 * build on each other: purchases, riches and the passed time carry over to the later expectations.
 */
import { expect, it } from 'vitest';
import { DAY, HOUR } from '#server/rules/Clock';
import type { MallGoodsCfg } from '#tables/shop/MallGoodsCfg';
import { LimitType, ShopId } from '#tables/shop/ShopId';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';
import { refused } from '../../../../test/serverBed';

useOwnServer(30);

const [COIN, DIAMOND, TICKET, DUEL_POINTS] = ['10201', '10101', '11401', '10701'];

const rows = () => Object.values(bed.game.tables.MallGoods) as MallGoodsCfg[];
const find = (shop: number, wanted: (row: MallGoodsCfg) => boolean = () => true) =>
  rows().find((row) => row.shopType === shop && wanted(row))!;
const shops = () => yun.ask(1601, {}).mallDTO!;
/**
 * The mystery shop is the second entry of the reply. Its ids arrive as strings, but purchases and
 * table rows use numbers.
 */
const offers = () => shops()[1]!.commDTO!.map(({ mallId }) => Number(mallId));
const buy = (mallId: number, count = 1) => yun.ask(1603, { mallId, count });

function giveRiches(): void {
  for (const id of [COIN, DIAMOND, DUEL_POINTS]) yun.item(id, 1_000_000);
}

it("sells the items of each shop for the shop's own currency, and counts the purchases", () => {
  giveRiches();
  const box = find(ShopId.MALL, ({ itemId }) => itemId === '10009');
  expect(buy(box.id, 3)).toMatchObject({ code: { ok: true }, buyCount: 3 });
  expect(yun.count(box.itemId)).toBe(3 * box.num);
  expect(yun.count(COIN)).toBe(1_000_000 - 3 * box.moneyNum);
  const title = find(ShopId.ARENA);
  // Arena goods are paid with duel points, whose balance both the purchase and the shop list
  // report.
  const left = 1_000_000 - title.moneyNum;
  expect(buy(title.id)).toMatchObject({ currencyValue: left });
  expect(shops()[2]).toMatchObject({ type: ShopId.ARENA, currencyValue: left });
});

it("refuses purchases beyond an item's limits for number or level, and takes no money for them", () => {
  const late = find(ShopId.MALL, ({ transmigrationLevel }) => transmigrationLevel > 0);
  const noble = find(ShopId.TREASURES, ({ vipLevel }) => vipLevel > 0);
  const once = find(ShopId.TREASURES, ({ limitType }) => limitType === LimitType.LIFETIME);
  const box = find(ShopId.MALL);
  // The player still has no coins, so this purchase passes the checks of level and limit and fails
  // only at the price.
  expect(buy(box.id).code).toEqual(refused(2502));
  giveRiches();
  // This row exists in the table but isn't among the player's current offers, which gives 2509
  // instead of 2501.
  const foreign = find(ShopId.MYSTERY, ({ id }) => !offers().includes(id));
  const attempts: [id: number, count: number, code: number][] = [
    [99, 1, 2501],
    [box.id, 0, 2508],
    [box.id, -1, 2508],
    [box.id, box.limitNum + 1, 2503],
    [late.id, 1, 2506],
    [noble.id, 1, 2506],
    [foreign.id, 1, 2509],
    [offers()[0]!, 2, 2508],
  ];
  for (const [id, count, code] of attempts) expect(buy(id, count).code).toEqual(refused(code));
  // The balances are compared after all refusals, so a single wrongly taken coin or diamond would
  // show.
  expect([yun.count(COIN), yun.count(DIAMOND)]).toEqual([1_000_000, 1_000_000]);
  // Lifetime limits remain after midnight, daily ones are reset.
  buy(once.id);
  // Uses up the whole daily limit in one purchase, so that buying one more after midnight proves
  // the reset.
  buy(box.id, box.limitNum);
  bed.pass(DAY, HOUR);
  // The list was pushed at midnight without a request. No purchases are left to report in the
  // first shop, and the empty list reads as undefined.
  expect(yun.told(1601).at(-1)!.mallDTO![0]!.commDTO).toBeUndefined();
  expect(buy(once.id).code).toEqual(refused(2503));
  expect(buy(box.id).code).toEqual({ ok: true });
});

it("offers eight things for the hero's growth in the mystery shop, each once, and replaces them regularly", () => {
  giveRiches();
  const [first] = offers();
  expect(offers()).toHaveLength(8);
  expect(buy(first!).code).toEqual({ ok: true });
  expect(buy(first!).code).toEqual(refused(2505));
  // No time has passed since the offers were drawn, so the full period remains.
  expect(shops()[1]!.refreshTime).toBe(12 * HOUR);
  bed.chance = 0.2;
  bed.pass(12 * HOUR, HOUR);
  // The period ends exactly now, which already counts as expired, so a new one of full length
  // begins.
  expect(shops()[1]).toMatchObject({ refreshTime: 12 * HOUR });
  expect(shops()[1]!.commDTO!.every(({ buyCount }) => buyCount === 0)).toBe(true);
});

it('players can replace the offers of the mystery shop five times a day, for a ticket or ever more diamonds', () => {
  expect(yun.ask(1602, {}).code).toEqual(refused(1002));
  yun.item(DIAMOND, 1000);
  yun.item(TICKET);
  const spent = [1, 2, 3, 4, 5].map(() => {
    const before = yun.count(DIAMOND);
    expect(yun.ask(1602, {}).code).toEqual({ ok: true });
    return before - yun.count(DIAMOND);
  });
  // The ticket pays for the first renewal, but still counts as a step: the first payment in
  // diamonds is the second price, 30.
  expect(spent).toEqual([0, 30, 50, 75, 100]);
  yun.item(TICKET);
  expect(yun.ask(1602, {}).code).toEqual(refused(2504));
  // The limit is checked before the payment, so the ticket is kept.
  expect(yun.count(TICKET)).toBe(1);
});

it('lets players shake the money tree for free once an hour, and for a rising price in between', () => {
  const shake = (useYuanbao: boolean) => yun.ask(2772, { useYuanbao });
  const { money } = bed.game.tables.MoneyTree[1]!;
  const free = shake(false);
  expect(free).toMatchObject({ coin: money, count: 1, lastShake: bed.time, times: 1 });
  expect(shake(false).code).toEqual(refused(4802));
  expect(shake(true).code).toEqual(refused(4803));
  yun.item(DIAMOND, 1000);
  // A draw of 0 picks the first factor in the table, which doubles the coins.
  bed.chance = 0;
  const paid = shake(true);
  expect(paid).toMatchObject({ coin: 2 * money, count: 2, times: 2 });
  expect([paid.lastShake, yun.count(DIAMOND)]).toEqual([undefined, 990]);
  bed.pass(HOUR, HOUR);
  // The client asked for confirmation before the free shake was available.
  expect([shake(true).lastShake, yun.count(DIAMOND)]).toEqual([bed.time, 990]);
  for (let count = 4; count <= 10; count++) shake(true);
  // The first shake gave the coins once and the nine others twice: 1 + 9 * 2 = 19. The refused
  // ones gave nothing.
  expect([shake(true).code, yun.count(COIN)]).toEqual([refused(4801), money * 19]);
});
