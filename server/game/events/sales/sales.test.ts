/*
 * Plays one hero, yun, through the sales events on a test server: chat commands set the day and
 * make payments, numbered requests ask for offers or claim rewards, and pushed messages are read
 * back. Before each test the hero comes to day 15 and makes a first payment, and only then is the
 * diamond count stored. Tests measure their own effect against that count, so whatever happens
 * before it is left out. Payments are made either with a command or in two steps, placeOrder and
 * then confirmPayment, which lets a test confirm late or more than once.
 */
import { beforeEach, expect, it } from 'vitest';
import { Currency } from '#tables/items/Currency';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';
import { refused } from '../../../../test/serverBed';
import { confirmPayment, placeOrder } from '../pay/purchases';

useOwnServer();
let before: number;
beforeEach(() => {
  comeTo(15);
  // Makes the first purchase, which has special presents.
  yun.type('@ pay 1 1');
  bed.pass(100);
  // Read after the payment and its presents, so that gained() starts at 0 in each test.
  before = yun.count(Currency.DIAMOND);
});

/**
 * Logs in last, so that the player enters on the new day. Unlike nextDay, it takes the number of
 * the day instead of moving the clock by 24 hours.
 */
function comeTo(day: number): void {
  yun.type(`@ day ${day}`);
  bed.pass(100);
  yun.login();
}

/**
 * Negative when the test has spent more than it received: buying the daily offer for 20 gives -20.
 */
const gained = () => yun.count(Currency.DIAMOND) - before;
const mails = () => yun.ask(1701, {}).mailDTO!.map(({ title }) => title);
const nextDay = () => {
  yun.type('@ time 24h');
  bed.pass(100);
  yun.login();
};

it('sells each limited-time pack once, and gives 元宝 (diamonds) for a payment that came twice or too late', () => {
  const packs = () => yun.ask(2761, {}).list!.map(({ money, state }) => [money, state]);
  expect(packs()).toEqual([[6, 0], [30, 0], [98, 0]]); // biome-ignore format: short
  const orders = [1, 2].map(() => placeOrder(bed.game, yun.player, '5006')!);
  // Both orders were placed while the pack was unsold, so both can still be confirmed. The first
  // one delivers the pack for 60 diamonds and moves it to the end of the list with state 1, which
  // puts the pack for 30 in first place.
  expect(confirmPayment(bed.game, orders[0]!.id)).toBe(true);
  const [{ id }] = yun.told(2762) as [{ id: string }];
  expect(yun.ask(2761, {}).list!.at(-1)).toMatchObject({ id, money: 6, state: 1 });
  expect([packs()[0], gained()]).toEqual([[30, 0], 60]);
  confirmPayment(bed.game, orders[1]!.id);
  // The compensation for the second order waits in the mail, so the count of diamonds stays at 60.
  expect([mails()[0], gained()]).toEqual(['充值补偿', 60]);
  expect(placeOrder(bed.game, yun.player, '5006')).toBeUndefined();

  // This order outlives its pack: the pack for 30 is still listed after one day and gone after
  // two. The confirmation then leads to a mail, and no message 2762 reports a sale.
  const late = placeOrder(bed.game, yun.player, '5030')!;
  nextDay();
  expect(packs()).toEqual([[30, 0], [98, 0]]); // biome-ignore format: short
  nextDay();
  expect(packs()).toEqual([[98, 0]]);
  confirmPayment(bed.game, late.id);
  expect([mails()[0], yun.told(2762)]).toEqual(['充值补偿', []]);
  comeTo(22);
  expect(packs()).toHaveLength(3);
});

it('sells the bag of the week once, and the next one a week later', () => {
  const state = () => yun.ask(2958, {}).list![0]!.state;
  yun.type('@ event 378');
  expect(state()).toBe(0);
  yun.type('@ pay 6 12');
  expect([yun.told(2959).length, state(), gained()]).toEqual([1, 1, 240]);
  expect(yun.type('@ pay 6 12')).toContain('没有在售的商品');
  expect(gained()).toBe(240);
  yun.type('@ offers');
  expect(state()).toBe(0);
});

it('has a product id of the payment service for everything on sale', () => {
  yun.type('@ event');
  const { list: packs = [] } = yun.ask(2761, {});
  const { list: bags = [] } = yun.ask(2958, {});
  // A product number is a base plus the price: 5000 + 6 gives 5006, the pack that the first test
  // orders. For a number that cannot be ordered, placeOrder returns undefined, which then stands
  // in the place of the price and fails the comparison.
  const numbers = [
    ...packs.map(({ money }) => 5000 + money),
    ...bags.map(({ money }) => 6000 + money),
  ];
  const sold = numbers.map((number) => placeOrder(bed.game, yun.player, String(number))?.rmb);
  expect(sold).toEqual([...packs, ...bags].map(({ money }) => money));
});

it('sells a growth fund only from a certain VIP level on, and pays each of its instalments once', () => {
  const buy = (id: number) => yun.ask(2484, { id }).code;
  const claim = (id: number) => yun.ask(2482, { id }).code;
  // The command adds an amount, so the difference brings the player to exactly 1000. Fund 1 costs
  // 300, which leaves the 700 expected below.
  yun.item(Currency.DIAMOND, 1000 - yun.count(Currency.DIAMOND));
  // Id 9 is not among the three funds listed below, and gets the same refusal as fund 2.
  expect([buy(2), buy(9), claim(101)]).toEqual([8653, 8653, 5052].map(refused));
  expect([buy(1), buy(1), claim(101)]).toEqual([{ ok: true }, refused(5902), refused(5052)]);
  expect(yun.count(Currency.DIAMOND)).toBe(700);
  yun.type('@ level 40');
  expect(yun.told(2483).at(-1)).toMatchObject({ change: { key: 1, state: 1, value: 40 } });
  expect([claim(101), claim(101)]).toEqual([{ ok: true }, refused(5053)]);
  expect(yun.ask(2481, {})).toMatchObject({
    ids: [101],
    types: [{ key: 1 }, { key: 2 }, { key: 3 }],
  });
  expect(placeOrder(bed.game, yun.player, '3002')).toBeUndefined();
});

it('sells some growth funds only for real money', () => {
  const setting = bed.game.tables.Config[143]!;
  const { value } = setting;
  setting.value = '1';
  expect(yun.ask(2484, { id: 1 }).code).toEqual(refused(3605));
  const { id } = placeOrder(bed.game, yun.player, '3001')!;
  // Drops the earlier messages, so that what follows counts only the answers to the confirmations.
  // Three confirmations of one order must deliver the fund once.
  yun.received.length = 0;
  for (let time = 0; time < 3; time++) confirmPayment(bed.game, id);
  expect(yun.told(2484)).toEqual([{ code: { ok: true }, id: 1 }]);
  expect(yun.told(1704)).toEqual([]);
  expect(placeOrder(bed.game, yun.player, '3001')).toBeUndefined();
  // The row was changed in place, so it would keep '1' for later readers of the same tables.
  setting.value = value;
});

it('unlocks the daily reward with a top-up, and mails it if it is not claimed', () => {
  // State 1 comes from the payment made before each test. A claim turns it into 2, and the next
  // day starts at 0 until another payment.
  expect(yun.ask(2511, {}).state).toBe(1);
  expect([yun.ask(2512, {}).state, yun.ask(2512, {}).code]).toEqual([2, refused(5053)]);
  nextDay();
  expect([yun.ask(2511, {}).state, yun.ask(2512, {}).code]).toEqual([0, refused(5052)]);
  yun.type('@ pay 1 1');
  expect(yun.told(2513)).toEqual([{ state: 1 }]);
  nextDay();
  expect(mails()).toContain('每日充值');
});

it('for each amount of money, counts the days on which a player has paid at least that much', () => {
  const rows = () =>
    yun
      .ask(2521, {})
      .config!.map(({ money, day, curDay, state }) => `${money}/${day}: ${curDay} ${state}`);
  // Each amount has five rows, one for each number of days. The filter keeps the first two of
  // each, so 6 of 15 remain.
  expect(rows().filter((_, index) => index % 5 < 2)).toEqual([
    '6/1: 1 1',
    '6/2: 1 0',
    '30/1: 0 0',
    '30/2: 0 0',
    '98/1: 0 0',
    '98/2: 0 0',
  ]);
  nextDay();
  yun.type('@ pay 1 2');
  expect(yun.told(2523)).toEqual([{ money: 30 }]);
  // The payment of 30 also counts for the amount of 6, which now has two days and reaches its
  // second row. The amount of 30 has only today, because the payment of the day before was too
  // small.
  expect(rows().slice(1, 6)).toEqual(['6/2: 2 1', '6/3: 2 0', '6/4: 2 0', '6/5: 2 0', '30/1: 1 1']);
  const [first] = yun.ask(2521, {}).config!;
  expect([
    yun.ask(2522, { id: first!.id }).code,
    yun.ask(2522, { id: first!.id + 2 }).code,
  ]).toEqual([{ ok: true }, refused(5052)]);
});

it('rewards a single payment of exactly the listed amount once', () => {
  const states = () => yun.ask(2960, {}).list!.map(({ state }) => state);
  yun.type('@ event 379');
  yun.type('@ pay 1 2');
  expect([yun.told(2962).length, states()]).toEqual([1, [1, 0, 0]]);
  const { id } = yun.ask(2960, {}).list![0]!;
  expect([yun.ask(2961, { id }).code, yun.told(2962).length, states()]).toEqual([
    { ok: true },
    1,
    [2, 0, 0],
  ]);
  expect(yun.ask(2961, { id }).code).toEqual(refused(5053));
});

it('lowers the price of the daily offer for players who have earned points with daily goals', () => {
  comeTo(18);
  // Taken again after the change of day, so that gained() shows only the price of the offer.
  before = yun.count(Currency.DIAMOND);
  const { actId = 0 } = yun.ask(2851, {});
  yun.item(Currency.ACTIVITY, 100);
  expect(yun.ask(2852, { actId: actId + 100 }).code).toEqual(refused(5902));
  expect([yun.ask(2852, { actId }).rewardList, gained()]).toEqual([[actId], -20]);
  expect(yun.ask(2852, { actId }).code).toEqual(refused(5902));
  nextDay();
  const { activity, rewardList } = yun.ask(2851, {});
  expect([activity, rewardList]).toEqual([0, undefined]);
});

it('pays the price of a gift back at the end of the event', () => {
  yun.item(Currency.DIAMOND, 1000);
  const ids = yun.ask(2891, {}).gifts!.map(({ id }) => id);
  expect(yun.ask(2892, { id: ids[0]! }).code).toEqual({ ok: true });
  // The first gift is refused because it is already bought, the third because of the VIP level.
  expect([yun.ask(2892, { id: ids[0]! }).code, yun.ask(2892, { id: ids[2]! }).code]).toEqual([
    refused(5902),
    refused(1010),
  ]);
  // 1000 diamonds were added and the gift cost 100. The mail at the end returns the same 100.
  expect(gained()).toBe(900);
  for (let day = 0; day < 3; day++) nextDay();
  const mail = yun.ask(1701, {}).mailDTO!.find(({ title }) => title === '零元购返还');
  expect(mail!.itemDTO).toMatchObject([{ itemId: Currency.DIAMOND, count: 100 }]);
  expect(yun.ask(2891, {}).endTime).toBe(0);
});
