/*
 * Checks payments from order to delivery: `placeOrder` creates an order or returns undefined, and
 * `confirmPayment` delivers it. The main rule is that a paid order counts exactly once, even if it
 * is confirmed again, the player is offline, the server restarts or the goods are gone by then.
 * Most results are read as the diamonds gained since the start of the test, or as the titles of
 * mails. The last tests cover what privilege cards and VIP levels give.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { beforeEach, expect, it, vi } from 'vitest';
import { withoutNulls } from '#framework/values/lists';
import { features } from '#server/features';
import { DAY, HOUR } from '#server/rules/Clock';
import { Store } from '#server/store/Store';
import { Currency } from '#tables/items/Currency';
import { PayType } from '#tables/shop/PayType';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';
import { refused, ServerBed } from '../../../../test/serverBed';
import { confirmPayment, placeOrder } from './purchases';

// The hook below reads the diamonds of `yun`, so this call has to come first.
useOwnServer();
let before: number;
beforeEach(() => {
  before = yun.count(Currency.DIAMOND);
});

const gained = () => yun.count(Currency.DIAMOND) - before;
/**
 * The newest mail is first, so index 0 belongs to the latest payment.
 */
const mails = () => yun.ask(1701, {}).mailDTO!.map(({ title }) => title);
/**
 * The `!` only satisfies the types. The result is still undefined if the product can't be ordered.
 */
const order = (goodsId: number) => placeOrder(bed.game, yun.player, String(goodsId))!;

it("gives presents and bonus diamonds for a player's first payment, and a VIP point for every yuan", () => {
  expect(yun.ask(1651, {}).chargeState).toBe(0);
  yun.type('@ pay 1 1');
  expect(yun.told(1813)).toEqual([{ vipLevel: 1, exp: 6 }]);
  expect(yun.received.map(({ cmd }) => cmd).filter((cmd) => [1652, 1654].includes(cmd))).toEqual([
    1654, 1652,
  ]);
  // 60 for the price, 60 more for the first purchase of this amount, and 120 as the bonus of the first top-up.
  expect([gained(), yun.count('10009')]).toEqual([60 + 60 + 120, 2]);
  // The same amount again gives just the 60 for the price, because both bonuses were used up by
  // the first payment.
  yun.type('@ pay 1 1');
  expect(gained()).toBe(240 + 60);
  expect([yun.told(1652), yun.ask(1653, {}).chargeId]).toEqual([[], [1]]);
  expect(yun.ask(1651, {}).chargeState).toBe(1);
  // Counts yuan, not payments: 6 + 6.
  expect(bed.game.actionCounter.count(yun.player, 'toppedUp')).toBe(12);
});

it('sells the offer for newcomers only until their first payment', () => {
  expect(order(4002)).toMatchObject({ rmb: 30 });
  yun.type('@ pay 1 1');
  expect(order(4002)).toBeUndefined();
});

it("if a newcomer's offer was ordered twice before payment, gives its higher bonus only once", () => {
  // Both orders must be placed before the first payment, which ends the offer.
  const [one, other] = [order(4002), order(4002)];
  confirmPayment(bed.game, one.id);
  const first = gained();
  confirmPayment(bed.game, other.id);
  // The bonus is decided when a payment is confirmed, not when it is ordered. Otherwise the second
  // order would also give 900.
  expect([first, gained() - first]).toEqual([900, 600]);
});

it('delivers a paid order once, however often it is confirmed, also to offline players', () => {
  const write = vi.spyOn(bed.game.store, 'write');
  const { id, name, rmb } = order(1002);
  // Placing the order has already written to the store once, before any payment.
  expect([name, rmb, write.mock.calls.length]).toEqual(['300元宝', 30, 1]);
  yun.leave();
  expect(gained()).toBe(0);
  // A repeated confirmation also returns true, although it delivers nothing more.
  for (let time = 0; time < 3; time++) expect(confirmPayment(bed.game, id)).toBe(true);
  // 300 for the price, 300 for the first purchase of this amount and 600 as the bonus of the first
  // top-up. Three deliveries would give more.
  expect([gained(), write.mock.calls.length]).toEqual([300 + 300 + 600, 4]);
  // Ids without an order return false, even if they begin with the id of an existing player.
  expect(['7-1', '', `${yun.player.id}-9`].map((each) => confirmPayment(bed.game, each))).toEqual([
    false,
    false,
    false,
  ]);
});

it('keeps orders and deliveries if the server crashes', () => {
  const folder = mkdtempSync(join(tmpdir(), 'orders-'));
  // Each call loads a new server from the same file, without shutting down the one before. Only
  // what was written by then survives, as in a crash.
  const restart = () => new ServerBed(features, new Store(join(folder, 'roles.json')));
  const first = restart();
  const { player } = first.join();
  const { id } = placeOrder(first.game, player, '1001')!;
  // Read before any payment, so that both restarts are compared with the same amount.
  const owned = player.stored.diamond;
  const gains = [1, 2].map(() => {
    const { game } = restart();
    expect(confirmPayment(game, id)).toBe(true);
    return game.players.get(player.id)!.stored.diamond - owned;
  });
  // The first restart delivers the order and the second confirms it again. If the delivery had not
  // been saved with its order, the second value would differ from 240 or the diamonds would be
  // paid twice.
  expect(gains).toEqual([240, 240]);
  rmSync(folder, { recursive: true });
});

it('if a player has paid twice for the same privilege card, gives 元宝 (diamonds) instead of the second card', () => {
  const [one, other] = [order(2001), order(2001)];
  confirmPayment(bed.game, one.id);
  expect(yun.told(2402)).toMatchObject([{ privilegeCard: { id: 1, state: 1 } }]);
  confirmPayment(bed.game, other.id);
  expect(mails().slice(0, 2)).toEqual(['充值补偿', '皓月卡']);
  // While the card is active, it can't even be ordered.
  expect(placeOrder(bed.game, yun.player, '2001')).toBeUndefined();
});

it('gives 元宝 (diamonds) for a pack that was no longer on sale when the payment came, and sells the next pack', () => {
  bed.pass(2 * DAY, HOUR);
  const { id, rmb } = order(5006);
  // By now another run sells a pack at the same price, which the old order must not deliver.
  bed.pass(5 * DAY, HOUR);
  yun.ask(1701, {});
  confirmPayment(bed.game, id);
  expect(mails()[0]).toBe('充值补偿');
  // State 0 shows that the late payment has not used up the new pack.
  expect(yun.ask(2761, {}).list).toMatchObject([{ money: rmb, state: 0 }, {}, {}]);
  confirmPayment(bed.game, order(5006).id);
  // Bought packs are sorted to the end, so the state 1 comes last.
  expect(yun.ask(2761, {}).list!.map(({ state }) => state)).toEqual([0, 0, 1]);
});

it('has a product id of the payment service for every pack on sale', () => {
  const known = new Set(
    Object.values(bed.game.tables.PlatformIds).map((row) => `${row!.type}:${row!.index}`),
  );
  // A function, because the packs on sale change with the days that pass in the loop.
  const missing = () =>
    [
      ...withoutNulls(yun.ask(2761, {}).list).map(({ money }) => `${PayType.VALUE_PACK}:${money}`),
      ...withoutNulls(yun.ask(2958, {}).list).map(({ money }) => `${PayType.PAID_BAG}:${money}`),
    ].filter((each) => !known.has(each));
  for (let day = 1; day <= 14; day++) {
    expect(missing()).toEqual([]);
    bed.pass(DAY, HOUR);
  }
});

// Invalid ids, even one that is not a number, must lead to undefined and not to an exception.
it.each(['0', '2000', '1099', '4005', 'x'])(
  'refuses to sell anything under the invalid product id "%s"',
  (goodsId) => {
    expect(placeOrder(bed.game, yun.player, goodsId)).toBeUndefined();
  },
);

it('gives the daily rewards of privilege cards once a day, and only to their owners', () => {
  // Card 1 has not been bought, so it can't be activated. Card 0 needs no payment, but its reward
  // is refused until 2402 has activated it.
  expect(yun.ask(2402, { cardId: 1 }).code).toEqual(refused(3605));
  expect(yun.ask(2403, { cardId: 0 }).code).toEqual(refused(5503));
  expect(yun.ask(2402, { cardId: 0 }).privilegeCard).toEqual({ id: 0, state: 1 });
  expect(yun.ask(2402, { cardId: 0 }).code).toEqual(refused(5502));
  expect(yun.ask(2403, { cardId: 0 }).privilegeCard).toEqual({ id: 0, state: 2 });
  // State 2 means that today's reward of 50 is taken. A day later the card is back at state 1.
  expect([gained(), yun.ask(2403, { cardId: 0 }).code]).toEqual([50, refused(1014)]);
  yun.type('@ time 24h');
  bed.pass(100);
  yun.login();
  expect(yun.ask(2401, {}).privilegeCard).toEqual([{ id: 0, state: 1 }]);
});

it('gives the present for a VIP level once, and only to players who have reached that level', () => {
  yun.type('@ vip 2');
  expect(yun.told(1813)).toEqual([{ vipLevel: 2, exp: 30 }]);
  // Level 3 is not reached yet, which gives another refusal than a present that was already taken.
  expect(yun.ask(1812, { vipLevel: 3 }).code).toEqual(refused(1010));
  expect(yun.ask(1812, { vipLevel: 2 }).vipLevel).toBe(2);
  expect(yun.ask(1812, { vipLevel: 2 }).code).toEqual(refused(1014));
  expect(yun.ask(1811, {})).toMatchObject({ level: 2, exp: 30, vipLevelReward: [2] });
});
