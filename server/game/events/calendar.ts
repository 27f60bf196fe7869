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
const onDays =
  (...runs: readonly (readonly [first: number, last: number])[]): Schedule =>
  ({ day }) => {
    const weeks = Math.max(0, Math.floor((day - 8) / 7));
    const run = runs.find(([first, last]) => first <= day - 7 * weeks && day - 7 * weeks <= last);
    return run && { first: run[0] + 7 * weeks, last: run[1] + 7 * weeks };
  };

/** A new one each day. */
const eachDay =
  (first = 1, last = Number.POSITIVE_INFINITY): Schedule =>
  ({ day }) =>
    first <= day && day <= last ? { first: day, last: day } : undefined;

/** One run after the other, each so many days long. */
const every =
  (days: number): Schedule =>
  ({ day }) => {
    const first = day - ((day - 1) % days);
    return { first, last: first + days - 1 };
  };

/** Each week between two weekdays, both included; Monday is 1, Sunday 7. */
const weekly =
  (from: number, to: number): Schedule =>
  ({ day, weekday }) => {
    const today = weekday || 7;
    if (today < from || to < today) return undefined;
    return { first: day + from - today, last: day + to - today };
  };

/** From the day on which the role was made. */
const firstDays =
  (count: number): Schedule =>
  ({ day, arrival }) =>
    day < arrival + count ? { first: arrival, last: arrival + count - 1 } : undefined;

/** Of events that change twice a week: 0 for the run that begins with day 1, 1 for that of day 4, 2 for day 8. */
export const roundOf = ({ first }: Run): number =>
  2 * Math.floor((first - 1) / 7) + Number((first - 1) % 7 > 0);

/** When each event is on, by its screen. All begin and end at midnight, when clients ask anew. */
export const calendar: Readonly<Partial<Record<number, Schedule>>> = {
  [ScreenId.SEVEN_DAY_TARGET]: firstDays(8),
  [ScreenId.SEVEN_ACTIVITY]: eachDay(1, 7),
  [ScreenId.ALL_ACTIVITY]: onDays([1, 3], [4, 7], [8, 10], [11, 14]),
  [ScreenId.GIFT_ACTIVITY]: onDays([1, 3], [4, 7], [8, 10], [11, 14]),
  [ScreenId.LUN_XUN]: eachDay(),
  [ScreenId.GROUP_PURCHASE]: onDays([2, 4], [9, 11]),
  [ScreenId.CHECKER_BOARD]: onDays([5, 7], [12, 14]),
  [ScreenId.EVERY_CHARGE]: every(1),
  [ScreenId.MORE_CHARGE]: every(7),
  [ScreenId.CHAOZHI_GIFT]: every(3),
  [ScreenId.VQ_CHARGE_BAG]: every(7),
  [ScreenId.VQ_SINGLE_CHARGE]: every(7),
  [ScreenId.VITALITY_GIFT]: every(1),
  [ScreenId.ZERO_GIFT]: every(3),
  [ScreenId.LOTTERY_TICKET]: weekly(2, 3),
  [ScreenId.VQ_FESTIVAL]: weekly(4, 7),
  [ScreenId.UP_RANK]: onDays([8, 10], [11, 14]),
};
