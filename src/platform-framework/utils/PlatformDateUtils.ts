import { clock } from '../clock';

const DAY_MS = 86_400_000;
const DAY_SECONDS = 86_400;

/** Times from which the lifetime of a stored value is counted. */
export const Expiry = {
  FROM_WRITE: 1,
  FROM_UTC_DAY: 2,
  FROM_LOCAL_WEEK: 3,
  FROM_LOCAL_MONTH: 4,
  FROM_NEXT_LOCAL_MONTH: 5,
} as const;

const twoDigits = (value: number): string => String(value).padStart(2, '0');

/** Returns the current date in universal time as YYYY-MM-DD. */
export function getToday(): string {
  return new Date(clock.now()).toISOString().slice(0, 10);
}

/** Returns the start of a week, on Monday at 00:00 local time. */
export function getFirstDay(time = clock.now()): number {
  const day = new Date(time);
  const daysSinceMonday = (day.getDay() + 6) % 7;
  day.setDate(day.getDate() - daysSinceMonday);
  return day.setHours(0, 0, 0, 0);
}

/** Formats a local date, such as 2024-3-9. */
export function formatDateStr(date: Date): string {
  return [date.getFullYear(), date.getMonth() + 1, date.getDate()].join('-');
}

export function dateFormatter(format: string, time = clock.now()): string {
  const date = new Date(time);
  const year = String(date.getFullYear());
  return format
    .replace(/YYYY|yyyy/g, year)
    .replace(/YY|yy/g, year.slice(-2))
    .replace(/MM/g, twoDigits(date.getMonth() + 1))
    .replace(/DD/g, twoDigits(date.getDate()))
    .replace(/HH|hh/g, twoDigits(date.getHours()))
    .replace(/mm/g, twoDigits(date.getMinutes()))
    .replace(/ss/g, twoDigits(date.getSeconds()));
}

/** Returns the number of days from 1970 to a time's local day, or 0 without a time. */
export function DateGetDay(time: number): number {
  if (!time) return 0;
  const offset = new Date(time).getTimezoneOffset() * 60_000;
  return Math.trunc((time - offset) / DAY_MS);
}

export function isSameDay(a: number, b: number): boolean {
  return DateGetDay(a) === DateGetDay(b);
}

/** Returns whether two times are in the same week, from Monday to Sunday. */
export function isSameWeek(a: number, b: number): boolean {
  const week = (time: number): number => Math.floor((DateGetDay(time) + 3) / 7);
  return week(a) === week(b);
}

/** Returns whether a time was yesterday. */
export function isSerialDay(time: number): boolean {
  return DateGetDay(clock.now()) === DateGetDay(time) + 1;
}

export function isNowDay(time: number): boolean {
  return isSameDay(time, clock.now());
}

/** Returns the number of days in universal time between two times in seconds. */
export function betweenDays(a: number, b: number): number {
  return Math.abs(Math.floor(a / DAY_SECONDS) - Math.floor(b / DAY_SECONDS));
}

/** Returns the start of a day in universal time, in seconds. `addDays` adds a number of days. */
export function getDaySeconds(time: number, addDays = 0): number {
  return (Math.floor(time / DAY_MS) + addDays) * DAY_SECONDS;
}

export function getCurrMillSeconds(): number {
  return clock.now();
}

export function getCurrSeconds(): number {
  return Math.floor(clock.now() / 1000);
}

/** Returns the remaining lifetime of a value in seconds, or 0 or less if it has expired. `storedAt` is in seconds. */
export function expiredSeconds(kind: number, amount: number, storedAt: number): number {
  const start = expiryStart(kind, storedAt);
  return start === undefined ? amount : amount - (getCurrSeconds() - start);
}

function expiryStart(kind: number, storedAt: number): number | undefined {
  const stored = new Date(storedAt * 1000);
  const month = (offset: number): number =>
    new Date(stored.getFullYear(), stored.getMonth() + offset).getTime() / 1000;
  switch (kind) {
    case Expiry.FROM_WRITE:
      return storedAt;
    case Expiry.FROM_UTC_DAY:
      return getDaySeconds(storedAt * 1000);
    case Expiry.FROM_LOCAL_WEEK:
      return getFirstDay(storedAt * 1000) / 1000;
    case Expiry.FROM_LOCAL_MONTH:
      return month(0);
    case Expiry.FROM_NEXT_LOCAL_MONTH:
      return month(1);
    default:
      return undefined;
  }
}

/**
 * Formats a duration with the last `fields` of days:hours:minutes:seconds. The first field includes all larger units.
 */
export function formatSeconds(seconds: number, fields: number): string {
  const sizes = [60, 60, 24].slice(0, fields - 1);
  let rest = Math.max(0, Math.floor(seconds));
  const parts: number[] = [];
  for (const size of sizes) {
    parts.unshift(rest % size);
    rest = Math.floor(rest / size);
  }
  return [rest, ...parts].map(twoDigits).join(':');
}
