import { CLOCK_FORMAT, type CountdownFormat, DateUtils } from './DateUtils';

const DAY_MS = 86_400_000;
const LONG_FORMAT: CountdownFormat = { d: '{0}天', h: '{0}小时', m: '{0}分' };

/** Formats the remaining time as "2天03小时05分", or as "23:05:10" on the last day. */
export function formatCountDownTime(ms: number): string {
  return DateUtils.getCountdown(Math.max(0, ms), ms > DAY_MS ? LONG_FORMAT : CLOCK_FORMAT);
}
