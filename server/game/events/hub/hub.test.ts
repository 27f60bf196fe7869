/*
 * Checks the event hub from the client's side: targets, token exchange, wheel, tabs at midnight,
 * gift sales and limited-time bags. Small helpers move the player to a day and condense the
 * answers, and kill reports progress without a fight. Expected tabs and numbers follow from the
 * plan of the run on that day, so a change of goals, prices or rounds also changes what these
 * tests must expect.
 */
import { beforeEach, expect, it } from 'vitest';
import { HOUR, MINUTE } from '#server/rules/Clock';
import { exchangeToken } from '#tables/balance/eventGifts';
import { Currency } from '#tables/items/Currency';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';
import { refused } from '../../../../test/serverBed';

useOwnServer();
beforeEach(() => {
  yun.type('@ task 400');
  comeTo(1);
});

function comeTo(day: number): void {
  yun.type(`@ day ${day}`);
  yun.login();
}
/**
 * Gives each tab as its key and its red dot, so "3:1" is tab 3 with something to collect.
 */
const tabs = () => yun.ask(2261, {}).activityInfos!.map(({ key, value4 }) => `${key}:${value4}`);
const tiers = (type: string) => yun.ask(2262, { type }).items!;
const kill = (count: number) => bed.game.actionCounter.report(yun.player, 'killed', 101, count);
const mails = () => yun.ask(1701, {}).mailDTO!;

it('announces a reached event target once, shows a red dot at its tab, and rewards it once', () => {
  expect(tabs()).toEqual(['3:0', '4:0', '1:0', '5:0', '49:0']);
  yun.received.length = 0;
  // The 299 kills pass the goal of 100. The next three lead to 302, still short of 500, so only
  // the first target is ready.
  kill(299);
  kill(2);
  kill(1);
  const [{ id: rewardid = '' }] = tiers('3') as [{ id: string }];
  expect(tabs()).toContain('3:1');
  expect(yun.ask(2263, { rewardid })).toMatchObject({ rewardid, state: 2 });
  expect([yun.ask(2263, { rewardid }).code, yun.ask(2263, { rewardid: '101' }).code]).toEqual([
    refused(5053),
    refused(5052),
  ]);
  expect(tabs()).toContain('3:0');
  // Day 4 belongs to the next run, so a reward of the first run can't be claimed by its id any
  // more.
  comeTo(4);
  expect(yun.ask(2263, { rewardid }).code).toEqual(refused(5051));
});

it('shows event targets for top-ups only after payments are unlocked', () => {
  yun.type('@ task 110');
  expect(tabs()).toEqual(['3:0', '4:0', '5:0', '49:0']);
});

it('counts draws in the treasure hunt and in the sky pavilion for event targets', () => {
  comeTo(8);
  yun.item('10007', 10);
  yun.ask(2142, { type: 10, funcId: 0 });
  // Ten draws reach the goals 5 and 10, but not 20 and 30.
  expect(tiers('47').map(({ state }) => state)).toEqual([1, 1, 0, 0]);
});

it('exchanges tokens up to the limit, and reports when another exchange becomes possible', () => {
  // Requesting the tabs records which exchanges are possible now. Without this, the hub would send
  // no 2267 when the tokens arrive.
  tabs();
  yun.item(exchangeToken, 4);
  // Four tokens pay for the exchanges that cost 2 and 4, hence two messages.
  expect(yun.told(2267)).toMatchObject([{ state: 1 }, { state: 1 }]);
  const [{ id: exchangeId = '' }] = yun.ask(2265, { type: '49' }).exchangeList! as [{ id: string }];
  expect(yun.ask(2266, { exchangeId }).exchange).toMatchObject({ count: 1, state: 1 });
  // After paying 2 of the 4 tokens, the exchange for 2 is still possible and the one for 4 is not,
  // so just one message follows.
  expect(yun.told(2267)).toMatchObject([{ state: 0 }]);
  yun.ask(2266, { exchangeId });
  // The second exchange used up the last two tokens, so this refusal is about missing tokens and
  // not about the limit.
  expect(yun.ask(2266, { exchangeId }).code).toEqual(refused(1005));
  yun.item(exchangeToken, 100);
  // Together with the two exchanges above, these eight reach the limit of 10. They cost 16 of the
  // 100 tokens, which leaves 84.
  for (let more = 0; more < 8; more++) yun.ask(2266, { exchangeId });
  expect(yun.ask(2266, { exchangeId }).code).toEqual(refused(5054));
  expect(yun.count(exchangeToken)).toBe(84);
});

it('gives a spin of the lucky wheel for each claimed event reward', () => {
  kill(100);
  const [{ id: rewardid = '' }] = tiers('3') as [{ id: string }];
  // The target is reached but not yet claimed, and only the claim gives a spin.
  expect(yun.ask(2792, {}).code).toEqual(refused(2611));
  yun.ask(2263, { rewardid });
  expect(yun.told(2793)).toEqual([{ availableCount: 1, rechargeMoney: 0 }]);
  expect(yun.ask(2792, {})).toMatchObject({ code: { ok: true }, availableCount: 0 });
  expect(yun.ask(2792, {}).code).toEqual(refused(2611));
});

it('gives a spin of the lucky wheel for six yuan, and mails the prizes of unused spins', () => {
  comeTo(4);
  expect(yun.ask(2792, {}).code).toEqual(refused(2611));
  yun.type('@ pay 1 2');
  // 30 yuan at 6 yuan per spin make 5 spins.
  expect(yun.told(2793)).toEqual([{ availableCount: 5, rechargeMoney: 30 }]);
  const { wheelitem } = yun.ask(2791, {});
  const fields = wheelitem!.reward!.map((each) => `${each!.key}:${each!.value}`);
  // All ten fields must differ, because the client finds the winning field by its prize.
  expect([fields.length, new Set(fields).size]).toEqual([10, 10]);
  const { reward, availableCount } = yun.ask(2792, {});
  expect(fields).toContain(`${reward!.key}:${reward!.value}`);
  expect(availableCount).toBe(4);
  comeTo(8);
  // The run that includes day 8 has no wheel tab, so the request is refused as over, although
  // spins were left.
  expect(yun.ask(2792, {}).code).toEqual(refused(5051));
  const count = mails().filter(({ title }) => title === '精彩活动').length;
  comeTo(9);
  // The mail is there on day 8, and another day must not send it again.
  expect([count, mails().filter(({ title }) => title === '精彩活动').length]).toEqual([1, 1]);
});

it('sends the new event tabs at midnight, so that nobody opens one that is over', () => {
  const { clock } = bed.game;
  bed.time += clock.startOf(4) - clock.now;
  // Clears older messages, so that the tabs found below were pushed as time passed and not
  // requested.
  yun.received.length = 0;
  bed.pass(100);
  expect(yun.told(2261)[0]!.activityInfos!.map(({ key }) => key)).toEqual(['46', '2', '5', '49']);
});

it('sells event gifts up to a limit for each player, and some also up to a limit for all players together', () => {
  yun.type('@ event 235');
  const list = (type: string) => yun.ask(2301, { type }).items!;
  yun.item(Currency.DIAMOND, 10_000);
  const [small] = list('1');
  for (let time = 1; time <= small!.maxCount!; time++) {
    expect(yun.ask(2302, { id: small!.id! }).curCount).toBe(time);
  }
  expect(yun.ask(2302, { id: small!.id! }).code).toEqual(refused(8403));
  const [large] = list('3');
  // One purchase raises both the player's own count and the count for all players by one.
  expect(yun.ask(2302, { id: large!.id! })).toMatchObject({
    curCount: 1,
    serviceCount: large!.serviceCount! + 1,
  });
  yun.received.length = 0;
  bed.pass(10 * HOUR, MINUTE);
  expect(yun.told(2303).length).toBeGreaterThan(3);
  yun.type('@ take 10101 99999');
  expect(yun.ask(2302, { id: '999' }).code).toEqual(refused(8404));
});

it('does not start a limited-time offer (a bag of items) at midnight, because players may be asleep', () => {
  yun.type('@ logins 9');
  // The bags are listed on this day, but each attempt to start one is refused.
  const codes = yun.ask(2811, {}).timeLimitBagDTO!.map(({ id }) => yun.ask(2813, { id }).code);
  expect(codes).toEqual(codes.map(() => refused(8404)));
});

it('sells a limited-time bag of items only during the hour after the offer first appears', () => {
  const start = (id: number) => yun.ask(2813, { id }).code;
  const buy = (id: number) => yun.ask(2812, { id }).code;
  yun.item(Currency.DIAMOND, 1000);
  expect([start(1), start(99), buy(1)]).toEqual([8404, 8401, 8404].map(refused));
  yun.type('@ task 900');
  expect(start(1)).toEqual({ ok: true });
  bed.pass(HOUR / 2, MINUTE);
  // Starting a running offer again does no harm: the bag can still be bought, though only once.
  start(1);
  expect([buy(1), buy(1)]).toEqual([{ ok: true }, refused(8403)]);
  yun.type('@ bag 2');
  // A bag that has appeared but has not been started shows a duration of 0.
  expect(yun.told(2811)[0]!.timeLimitBagDTO![0]).toMatchObject({ id: 2, duration: 0 });
  start(2);
  bed.pass(HOUR, MINUTE);
  // Once the hour is over, another start is accepted but does not reopen the sale.
  expect([buy(2), start(2), buy(2)]).toEqual([refused(8402), { ok: true }, refused(8402)]);
  yun.type('@ bag 6');
  start(6);
  expect(buy(6)).toEqual(refused(1010));
});
