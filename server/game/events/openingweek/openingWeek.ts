/*
 * Runs the event of the opening week, in which every day is a run of its own with its own growth
 * line. The day of a run selects its line, and `growthRace` turns that into the plan from which
 * ranking, targets and sale are described. Requests name the day they want to see, and `runOn`
 * turns it into a run or refuses it, while claims and purchases pass only an id. The tabs and
 * titles are shared with the weekly race.
 */
import { ScreenId } from '#framework/core/ScreenId';
import type { EntryDTO7 } from '#framework/net/messages.generated';
import type { Game } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { ok, refuse } from '#server/rules/refuse';
import { openingWeek as lines } from '#tables/balance/eventGifts';
import type { GrowthName } from '#tables/balance/growth';
import type { Run } from '../calendar';
import { describeOffers, describePlaces, describeTargets, growthRace } from '../growthRace';
import { claimRefusals, describeGoods, type EventFeature, TimedEvent } from '../TimedEvent';

/** Name of the picture above the list with the winner of each day. */
const VICTORS = 'opening';
/**
 * Places 1 to 3 stand alone, while 4 to 10 and 11 to 20 are grouped.
 */
const RANGES = [[1], [2], [3], [4, 10], [11, 20]];
const RULE = '每日目标当天有效，未领取的奖励将通过邮件发放。';

/** Returns the tabs on the screen of a race, which are open until the race ends. */
export const tabsUntil = (endTime: number): EntryDTO7[] =>
  ['排行', '目标', '礼包'].map((title, index) => ({
    key: String(index + 1),
    value2: endTime,
    value3: title,
  }));

/**
 * Both races use this as the `bg` of their replies: 'rune' becomes 'title_rune'.
 */
export const titleOf = (line: GrowthName): string => `title_${line}`;

/** Events of the first seven days, each with a race, targets and a sale. Past days can still be viewed. */
export const openingWeek = (game: Game): EventFeature => {
  // Days count from 1 and `lines` from 0, so a run that starts on day 3 uses `lines[2]`. Days
  // beyond the list fall back to the first line.
  const event = new TimedEvent(
    game,
    ScreenId.SEVEN_ACTIVITY,
    (run) => growthRace(game, lines[run.first - 1] ?? lines[0]!, run),
    {
      refusals: claimRefusals.precise,
      // The type is today's number, the same key that 2531 lists in `rewardTypes`.
      reached: (player) => player.push(2537, { type: game.clock.day }),
    },
  );

  /** Returns the event's run on a day, counted from 1. Refuses requests for days that have not begun yet. */
  const runOn = (player: Player, day: number): Run => {
    // The day is compared first, because a run may be found for a day that is still to come. A day
    // without a run is refused in the same way.
    const run = day <= game.clock.day ? event.findRun(player, day) : undefined;
    return run ?? refuse(claimRefusals.precise.AHEAD);
  };
  // One entry per line, where the type equals the day. The third line gets 3 for type, day, start
  // and finish.
  const days = lines.map((line, index) => {
    const day = index + 1;
    return { type: day, day, startDay: day, finishDay: day, label: line, bg: titleOf(line) };
  });

  return {
    event,
    info: 2531,
    answers: {
      2531: (player) => ({
        activityInfos: event.findRun(player) ? tabsUntil(event.endTime(player)) : [],
        rewardTypes: event.hasReady(player) ? [game.clock.day] : [],
      }),

      2532: () => ({
        info: days.map((each) => {
          // The list covers all days, including those ahead, so it builds each run itself instead
          // of calling `runOn`, which would refuse them.
          const run = { first: each.day, last: each.day };
          const [first] = event.standings(run);
          const [best] = event.plan(run).race.places;
          const reward = describeGoods(best!.reward);
          // `roleName` stays undefined while nobody is in the standings. `bg` must follow the
          // spread, or the title of the day would replace the picture.
          return { ...each, roleName: first?.player.role.name, reward, bg: VICTORS };
        }),
      }),

      2533: (player, { type }) => {
        const run = runOn(player, type);
        const { line, script, race } = event.plan(run);
        return {
          type,
          info: describePlaces(event, run, RANGES),
          myRank: event.placeOf(player, run),
          label: line,
          script,
          conditions: race.anHour,
          myValue: event.score(player, run),
        };
      },

      2534: () => ({ info: days, rule: RULE }),

      2535: (player, { type }) => {
        const run = runOn(player, type);
        const { instructions } = event.plan(run);
        const info = describeTargets(event.targets(player, run));
        return { type, instructions, val: event.score(player, run), day: type, info };
      },

      2536: (player, { id }) => ({
        ...ok,
        id,
        state: event.claim(player, id),
        type: game.clock.day,
      }),

      // A request without a day is looked up as day 0, not as today.
      2538: (player, { day = 0 }) => {
        const run = runOn(player, day);
        const items = describeOffers(event.offers(player, run), titleOf(event.plan(run).line));
        return { day, items };
      },

      2539: (player, { id }) => ({ ...ok, id, curCount: event.buy(player, id) }),
    },
  };
};
