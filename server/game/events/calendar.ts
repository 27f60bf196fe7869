import { ScreenId } from '#framework/core/ScreenId';

/** One run of an event: its first and its last day, counted from the server's opening on day 1. */
export interface Run {
  first: number;
  last: number;
}

/** The day to look up in a schedule, for one player. */
export interface Day {
  /** Counted from the server's opening on day 1, like all days here. */
  day: number;
  /** The day on which the player's role was created. */
  creationDay: number;
  /** 0 on Sundays. */
  weekday: number;
}

/** Returns the run that includes the day, or undefined if the event is off. */
type Schedule = (day: Day) => Run | undefined;

/** Schedules runs on the given days. Runs in days 8 to 14 are repeated every week. */
const repeatWeekly = (...runs: readonly Span[]): Schedule => repeatEvery(7, runs);

/** Schedules runs on the given days. Runs in days 8 to 21 are repeated every two weeks. */
const repeatFortnightly = (...runs: readonly Span[]): Schedule => repeatEvery(14, runs);

type Span = readonly [first: number, last: number];

const repeatEvery =
  (period: number, runs: readonly Span[]): Schedule =>
  ({ day }) => {
    const shift = period * Math.max(0, Math.floor((day - 8) / period));
    const run = runs.find(([first, last]) => first <= day - shift && day - shift <= last);
    return run && { first: run[0] + shift, last: run[1] + shift };
  };

/** Splits the runs of a schedule into runs of one day. */
const daily =
  (schedule: Schedule): Schedule =>
  (day) =>
    schedule(day) && { first: day.day, last: day.day };

/**
 * Schedules a run every other week, from one weekday to another; Monday is 1, Sunday 7. The server opens in week 0, whose
 * parity is 0. No run begins before day 1.
 */
const everyOtherWeek =
  (from: number, to: number, parity: 0 | 1): Schedule =>
  ({ day, weekday }) => {
    const today = weekday || 7;
    const monday = day + 1 - today;
    const week = Math.floor((monday + 5) / 7);
    if (week % 2 !== parity || today < from || to < today) return undefined;
    return { first: Math.max(1, monday + from - 1), last: monday + to - 1 };
  };

/** Schedules a first run from the day on which the role was created, and then one per week without a break. */
const fromRoleCreation =
  (firstDays: number): Schedule =>
  ({ day, creationDay }) => {
    const daysSince = day - creationDay - firstDays;
    if (daysSince < 0) return { first: creationDay, last: creationDay + firstDays - 1 };
    const first = day - (daysSince % 7);
    return { first, last: first + 6 };
  };

/** Returns the index of a run, for events with two runs a week: 0 from day 1, 1 later in that week, 2 from day 8, … */
export const runIndex = ({ first }: Run): number =>
  2 * Math.floor((first - 1) / 7) + Number((first - 1) % 7 > 0);

/**
 * The schedules of all timed events, by screen. Runs begin and end at midnight, when clients request the events again.
 * At most one race, one game and three sales are on at a time, to keep the main screen's row of icons short.
 */
export const calendar: Readonly<Partial<Record<number, Schedule>>> = {
  [ScreenId.SEVEN_DAY_TARGET]: fromRoleCreation(8),
  [ScreenId.ALL_ACTIVITY]: repeatWeekly([1, 3], [4, 7], [8, 10], [11, 14]),
  [ScreenId.EVERY_CHARGE]: daily(repeatWeekly([2, 7], [8, 14])),
  // races against other players
  [ScreenId.SEVEN_ACTIVITY]: daily(repeatWeekly([1, 7])),
  [ScreenId.UP_RANK]: repeatWeekly([8, 11]),
  [ScreenId.LUN_XUN]: daily(repeatWeekly([12, 14])),
  // games: lottery, festival, group purchase and dice board
  [ScreenId.LOTTERY_TICKET]: everyOtherWeek(2, 3, 0),
  [ScreenId.VQ_FESTIVAL]: everyOtherWeek(4, 7, 0),
  [ScreenId.GROUP_PURCHASE]: everyOtherWeek(2, 4, 1),
  [ScreenId.CHECKER_BOARD]: everyOtherWeek(5, 7, 1),
  // sales, none of them on a new server's first two days
  [ScreenId.CHAOZHI_GIFT]: repeatWeekly([3, 5], [8, 10]),
  [ScreenId.GIFT_ACTIVITY]: repeatWeekly([6, 7], [11, 14]),
  [ScreenId.VQ_CHARGE_BAG]: repeatFortnightly([9, 11]),
  [ScreenId.VQ_SINGLE_CHARGE]: repeatFortnightly([12, 14]),
  [ScreenId.ZERO_GIFT]: repeatFortnightly([15, 17]),
  [ScreenId.VITALITY_GIFT]: daily(repeatFortnightly([18, 21])),
  [ScreenId.MORE_CHARGE]: repeatFortnightly([15, 21]),
};
