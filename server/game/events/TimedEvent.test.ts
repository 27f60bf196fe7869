/*
 * Plays a small event with two targets, one offer and a race on a test server that starts each
 * test on day 8, the first day of a run. Requests, reported kills and jumps of the clock drive it,
 * and the tests check replies, goods, places and mails. Ids are the run's first day times 100 plus
 * the index, so this run has the targets 800 and 801 and the offer 800.
 */
import { beforeEach, expect, it } from 'vitest';
import { ScreenId } from '#framework/core/ScreenId';
import type { Game } from '#server/Game';
import { gmConsole } from '#server/game/boot/gmConsole';
import { stageProgress } from '#server/game/pve/stages/stageLadder';
import { bots } from '#server/game/social/bots';
import { mail } from '#server/game/social/mail/mail';
import { type Calendar, DAY, HOUR, MINUTE } from '#server/rules/Clock';
import { ok } from '#server/rules/refuse';
import { Currency } from '#tables/items/Currency';
import { bed, useOwnServer, yun } from '../../../test/ownServer';
import { refused, ServerBed, TestPlayer } from '../../../test/serverBed';
import { eventDays } from './eventDays';
import { type EventFeature, sumOf, TimedEvent } from './TimedEvent';

const ORE = '10002';
const BOX = '10009';

/**
 * Ids of the targets announced during the current test.
 */
let reached: number[];

/** Event on the days of the weekly race: days 8 to 11, 15 to 18, and so on. */
const hunt = (game: Game): EventFeature => {
  const killed = sumOf('killed');
  // The name contains the first day of the run, so that mails and news show which run they are
  // about. Each target rewards as much ore as its goal.
  const event = new TimedEvent(
    game,
    ScreenId.UP_RANK,
    ({ first }) => ({
      name: `第${first}天猎妖`,
      targets: [10, 20].map((goal) => ({ measure: killed, goal, reward: [[ORE, goal]] })),
      offers: [{ goods: [[BOX, 1]], price: [[Currency.DIAMOND, 30]], limit: 2 }],
      race: {
        measure: killed,
        anHour: 100,
        places: [
          { to: 1, reward: [[BOX, 9]] },
          { to: 20, reward: [[BOX, 1]] },
        ],
      },
    }),
    { reached: (_, id) => reached.push(id) },
  );
  return {
    event,
    info: 2911,
    answers: {
      2914: (player, { id }) => ({ ...ok, id, state: event.claim(player, id), type: 0 }),
      2917: (player, { id }) => ({ ...ok, id, curCount: event.buy(player, id) }),
    },
  };
};

const features = [mail, eventDays, hunt, bots, gmConsole];
useOwnServer(1, features);
beforeEach(() => {
  reached = [];
  // Stage 29 is passed, which the event requires before it opens.
  stageProgress(yun.player).next = 30;
  yun.type('@ day 8');
  // The jump to day 8 has disconnected the player.
  yun.login();
});

/**
 * Reports kills straight to the counter, without a fight.
 */
const kill = (count: number) => bed.game.actionCounter.report(yun.player, 'killed', 101, count);
const event = () => bed.game.features.find((each): each is EventFeature => 'event' in each)!.event;
const claim = (id: number) => yun.ask(2914, { id }).code;
const buy = (id: string) => yun.ask(2917, { id });

it('counts progress in an event from the first day on, announces each target once, and rewards it once', () => {
  // 12 kills pass the goal of 10, which announces 800. The 13th announces nothing new, and 801
  // needs 20.
  kill(12);
  kill(1);
  expect(reached).toEqual([800]);
  expect(claim(800)).toEqual({ ok: true });
  expect([claim(800), claim(801)]).toEqual([refused(5053), refused(5052)]);
  // Id 100 belongs to day 1, before this run, and 1100 to day 11, after its first day. Both get
  // the same code here. Id 899 belongs to this run, but there is no such target.
  expect([claim(100), claim(1100), claim(899)]).toEqual([5051, 5051, 5052].map(refused));
  expect(yun.count(ORE)).toBe(10);
});

it('sells each offer of an event at its price, up to a limited number', () => {
  // Pays for two purchases at 30 and leaves 15. The third is refused for the limit, which is
  // checked before the price is taken.
  yun.item(Currency.DIAMOND, 75);
  expect([buy('800').curCount, buy('800').curCount, buy('800').code]).toEqual([
    1,
    2,
    refused(8403),
  ]);
  // By their first days, 11 is ahead and 7 is over. Offer 850 falls into this run but does not
  // exist.
  expect([buy('1100').code, buy('700').code, buy('850').code]).toEqual(
    [8404, 8402, 8401].map(refused),
  );
  expect([yun.count(BOX), yun.count(Currency.DIAMOND)]).toEqual([2, 15]);
});

it('ranks ten bots as soon as an event begins, and none before', () => {
  // The run of day 8 has begun, that of day 15 has not.
  const runs = [8, 15].map((day) => event().findRun(yun.player, day)!);
  expect(runs.map((run) => event().standings(run).length)).toEqual([10, 0]);
});

it('ranks a player with four hours of play a day fifth, and one with much less not at all', () => {
  const run = event().findRun(yun.player)!;
  const placeAfter = (kills: number) => {
    kill(kills);
    return event().placeOf(yun.player, run);
  };
  // Stops a minute before the fourth day. At 100 kills an hour, three days of four hours make
  // 1200, which is 99 and 1101 together.
  bed.pass(3 * DAY - MINUTE, HOUR);
  expect(placeAfter(99)).toBe(0);
  expect(placeAfter(1101)).toBe(5);
});

it("after an event, mails each player's rewards once, even if the server was off when the event ended", () => {
  kill(12);
  // Claims the first target, so that only the second one, reached with 22 kills, is left for the
  // mail.
  claim(800);
  yun.type('@ score 5000');
  kill(10);
  const { store } = bed.game;
  // Moves the saved calendar to day 13 without running the clock, as if the server had been off
  // when the run ended on day 11.
  (store.world.calendar as Calendar).shift += 5 * DAY;
  // A second server starts from the same store.
  const next = new ServerBed(features, store);
  const [player] = next.game.players.all.filter(({ isBot }) => !isBot);
  const again = new TestPlayer(next.game, player!);
  const mails = () =>
    again
      .ask(1701, {})
      .mailDTO!.flatMap(({ title, itemDTO = [] }) =>
        title!.includes('猎妖')
          ? [[title, ...itemDTO.map((each) => `${each.itemId}:${each.count}`)]]
          : [],
      );
  // 20 ore for target 801, and nine boxes for first place, which the added score secures.
  const all = [['第8天猎妖', `${ORE}:20`, `${BOX}:9`]];
  expect(mails()).toEqual(all);
  again.login();
  // Passes the whole run of days 15 to 18, in which the player did nothing and so earns no mail.
  again.type('@ day 21');
  again.login();
  expect(mails()).toEqual(all);
});

it('announces each morning which events begin today and tomorrow', () => {
  // Jumps to a day and returns its news. Each jump disconnects the player, hence the login. New
  // mails come first, so `find` gets the latest.
  const newsOn = (day: number) => {
    yun.type(`@ day ${day}`);
    yun.login();
    return yun.ask(1701, {}).mailDTO!.find(({ title }) => title === '今日看点')?.content;
  };
  expect([14, 15].map(newsOn)).toEqual(['明日预告：第15天猎妖。', '今日开启：第15天猎妖。']);
  // Now stage 29 is still ahead, so the news adds the condition.
  stageProgress(yun.player).next = 29;
  expect(newsOn(21)).toBe('明日预告：第22天猎妖（通关29关后开启）。');
});

it('tells players who were away for days only about the events that begin today, not about those they missed', () => {
  yun.leave();
  // Leads to day 29, on which a run begins. The runs of days 15 and 22 are missed, and the news of
  // day 8 dates from the setup.
  bed.pass(21 * DAY, HOUR);
  yun.login();
  const news = yun.ask(1701, {}).mailDTO!.filter(({ title }) => title === '今日看点');
  expect(news.map(({ content }) => content)).toEqual([
    '今日开启：第29天猎妖。',
    '今日开启：第8天猎妖。',
  ]);
});
