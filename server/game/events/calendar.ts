import { ScreenId } from '#framework/core/ScreenId';

/** The days of the server on which an event is on without a break, both included. */
export interface Run {
  first: number;
  last: number;
}

/** What a day is, for a player. */
export interface Day {
  /** Of the server, from 1 on. */
  day: number;
  /** The day of the server on which the player's role was made. */
  arrival: number;
  /** 0 on Sundays. */
  weekday: number;
}

type Schedule = (day: Day) => Run | undefined;

/** Those that begin with the 8th day or later come again each week. */
const onDays = (...runs: readonly Span[]): Schedule => again(7, runs);

/** The same with those that take turns for two weeks. */
const inTurn = (...runs: readonly Span[]): Schedule => again(14, runs);

type Span = readonly [first: number, last: number];

const again =
  (period: number, runs: readonly Span[]): Schedule =>
  ({ day }) => {
    const past = period * Math.max(0, Math.floor((day - 8) / period));
    const run = runs.find(([first, last]) => first <= day - past && day - past <= last);
    return run && { first: run[0] + past, last: run[1] + past };
  };

/** A new one on each of the days. */
const daily =
  (schedule: Schedule): Schedule =>
  (day) =>
    schedule(day) && { first: day.day, last: day.day };

/**
 * Every other week, between two weekdays, both included; Monday is 1, Sunday 7. The server opens in week 0, and nothing has
 * begun before it.
 */
const weekly =
  (from: number, to: number, turn: 0 | 1): Schedule =>
  ({ day, weekday }) => {
    const today = weekday || 7;
    const monday = day + 1 - today;
    const week = Math.floor((monday + 5) / 7);
    if (week % 2 !== turn || today < from || to < today) return undefined;
    return { first: Math.max(1, monday + from - 1), last: monday + to - 1 };
  };

/** From the day on which the role was made, then week after week without a break. */
const fromArrival =
  (firstDays: number): Schedule =>
  ({ day, arrival }) => {
    const later = day - arrival - firstDays;
    if (later < 0) return { first: arrival, last: arrival + firstDays - 1 };
    const first = day - (later % 7);
    return { first, last: first + 6 };
  };

/** Of events that change twice a week: 0 for the run that begins with day 1, 1 for that of day 4, 2 for day 8. */
export const roundOf = ({ first }: Run): number =>
  2 * Math.floor((first - 1) / 7) + Number((first - 1) % 7 > 0);

/**
 * When each event is on, by its screen. All begin and end at midnight, when clients ask anew. At any time there is one race,
 * one game, and at most two sales, so that their icons stand in one row on the main screen.
 */
export const calendar: Readonly<Partial<Record<number, Schedule>>> = {
  [ScreenId.SEVEN_DAY_TARGET]: fromArrival(8),
  [ScreenId.ALL_ACTIVITY]: onDays([1, 3], [4, 7], [8, 10], [11, 14]),
  [ScreenId.EVERY_CHARGE]: daily(onDays([2, 7], [8, 14])),
  // races
  [ScreenId.SEVEN_ACTIVITY]: daily(onDays([1, 7])),
  [ScreenId.UP_RANK]: onDays([8, 11]),
  [ScreenId.LUN_XUN]: daily(onDays([12, 14])),
  // games
  [ScreenId.LOTTERY_TICKET]: weekly(2, 3, 0),
  [ScreenId.VQ_FESTIVAL]: weekly(4, 7, 0),
  [ScreenId.GROUP_PURCHASE]: weekly(2, 4, 1),
  [ScreenId.CHECKER_BOARD]: weekly(5, 7, 1),
  // sales, of which a new server has none at first
  [ScreenId.CHAOZHI_GIFT]: onDays([3, 5], [8, 10]),
  [ScreenId.GIFT_ACTIVITY]: onDays([6, 7], [11, 14]),
  [ScreenId.VQ_CHARGE_BAG]: inTurn([9, 11]),
  [ScreenId.VQ_SINGLE_CHARGE]: inTurn([12, 14]),
  [ScreenId.ZERO_GIFT]: inTurn([15, 17]),
  [ScreenId.VITALITY_GIFT]: daily(inTurn([18, 21])),
  [ScreenId.MORE_CHARGE]: inTurn([15, 21]),
};
