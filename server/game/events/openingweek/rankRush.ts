/*
 * Runs the weekly race that follows the opening week, built from the same parts but with one line
 * per week instead of per day. The first day of a run decides its line, so the line stays the same
 * for the whole run. Requests name no day, so each answer first finds the player's current run and
 * returns early if there is none.
 */
import { ScreenId } from '#framework/core/ScreenId';
import type { Game } from '#server/Game';
import { ok } from '#server/rules/refuse';
import type { GrowthName } from '#tables/balance/growth';
import type { Run } from '../calendar';
import { describeOffers, describePlaces, describeTargets, growthRace } from '../growthRace';
import { claimRefusals, type EventFeature, TimedEvent } from '../TimedEvent';
import { tabsUntil, titleOf } from './openingWeek';

/** Growth lines of the weekly races, repeated in this order. */
const lines: readonly GrowthName[] = ['spirit', 'rune', 'god', 'godBook', 'mountSkin', 'petLook'];
/** First day after the opening week. */
const FIRST_DAY = 8;
/**
 * Ten single places, from [1] to [10], without grouped ranges.
 */
const PLACES = Array.from({ length: 10 }, (_, index) => [index + 1]);

/** Weekly race in one growth line after the opening week, with targets and a sale. */
export const rankRush = (game: Game): EventFeature => {
  // A run from day 8 gets index 0 ('spirit'), one from day 15 gets index 1 ('rune'), and one from
  // day 50 gets 6 % 6 = 0, so 'spirit' again. `Math.max` is needed for runs that start before day
  // 8: a negative index would find no line.
  const lineOf = ({ first }: Run) =>
    lines[Math.max(0, Math.floor((first - FIRST_DAY) / 7)) % lines.length]!;
  const event = new TimedEvent(
    game,
    ScreenId.UP_RANK,
    (run) => growthRace(game, lineOf(run), run),
    {
      refusals: claimRefusals.precise,
      // There is one race at a time, so the type is always 1, as in the `rewardTypes` of 2911.
      reached: (player) => player.push(2915, { type: 1 }),
    },
  );

  return {
    event,
    info: 2911,
    answers: {
      2911: (player) => {
        // This check must come first: its result is undefined, whereas a player who should be
        // answered but has no run gets an empty reply.
        if (!event.shouldAnswer(player)) return undefined;
        if (!event.findRun(player)) return {};
        const rewardTypes = event.hasReady(player) ? [1] : [];
        return { activityInfos: tabsUntil(event.endTime(player)), rewardTypes };
      },

      2912: (player) => {
        const run = event.findRun(player);
        if (!run) return undefined;
        const { line, script, race } = event.plan(run);
        return {
          bg: titleOf(line),
          info: describePlaces(event, run, PLACES),
          myRank: event.placeOf(player, run),
          label: line,
          script,
          conditions: race.anHour,
          myValue: event.score(player, run),
        };
      },

      2913: (player) => {
        const run = event.findRun(player);
        // `plan` needs a run, so without one the reply has only an empty `bg`.
        if (!run) return { bg: '' };
        const { line, instructions } = event.plan(run);
        const info = describeTargets(event.targets(player));
        return { bg: titleOf(line), instructions, val: event.score(player, run), day: 1, info };
      },

      2914: (player, { id }) => ({ ...ok, id, state: event.claim(player, id), type: 1 }),

      2916: (player) => {
        const run = event.findRun(player);
        if (!run) return { bg: '' };
        const bg = titleOf(event.plan(run).line);
        return { bg, items: describeOffers(event.offers(player), bg) };
      },

      2917: (player, { id }) => ({ ...ok, id, curCount: event.buy(player, id) }),
    },
  };
};
