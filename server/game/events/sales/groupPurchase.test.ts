/*
 * Follows a group purchase with simulated payments from its locked packs to the mail after its
 * end, including both refusals and a player's own payment.
 */
import { expect, it } from 'vitest';
import { features } from '#server/features';
import { bots } from '#server/game/social/bots';
import { DAY, HOUR, MINUTE } from '#server/rules/Clock';
import { Currency } from '#tables/items/Currency';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';
import { refused } from '../../../../test/serverBed';

// The bots are added to the usual features, because their payments unlock the packs here.
useOwnServer(1, [...features, bots]);

it('payments simulated by bots unlock four group offers by the second evening; the last one needs real payments', () => {
  const open = () => {
    const { groupPurchase = [], serverWealth } = yun.ask(2871, {});
    return groupPurchase.filter(({ need }) => need <= serverWealth).length;
  };
  // No run is open on the first day, which an end time of 0 tells the client.
  expect(yun.ask(2871, {}).endTime).toBe(0);
  yun.type('@ day 8');
  yun.login();
  yun.item(Currency.DIAMOND, 10_000);
  const toEvening = bed.game.clock.startOf(8) + 20 * HOUR - bed.game.clock.now;
  bed.pass(toEvening, HOUR);
  expect(open()).toBe(4);
  const [first, , , , , last] = yun.ask(2871, {}).groupPurchase!;
  // The sixth pack needs 10,800 points, more than the bots have reached.
  expect(yun.ask(2872, { id: last!.id }).code).toEqual(refused(6201));
  for (let time = 0; time < first!.limitNum; time++) yun.ask(2872, { id: first!.id });
  expect(yun.ask(2872, { id: first!.id }).code).toEqual(refused(6202));
  // From 20:00 on day 8, this leads to 23:59 on day 9.
  bed.pass(28 * HOUR - MINUTE, HOUR);
  expect(open()).toBe(5);
  yun.type('@ pay 1 3');
  // The payment sends the payer the whole list and the new total without a request, and its points
  // open the sixth pack.
  expect([yun.told(2871).length, yun.told(2873).length, open()]).toEqual([1, 1, 6]);
  expect(yun.ask(2872, { id: last!.id }).buyCount).toBe(1);
  bed.pass(DAY, HOUR);
  expect(yun.ask(1701, {}).mailDTO!.map(({ title }) => title)).toContain('全民团购');
});
