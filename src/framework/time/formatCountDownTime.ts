import { type CountdownFormat, DateUtils } from './DateUtils';

const DAY_MS = 86_400_000;
const long: CountdownFormat = { d: '{0}天', h: '{0}小时', m: '{0}分' };
const short: CountdownFormat = { h: '{0}:', m: '{0}:', s: '{0}' };

/** What is left of a time span: "2天03小时05分", or "23:05:10" on the last day. */
export function formatCountDownTime(ms: number): string {
  return DateUtils.getCountdown(Math.max(0, ms), ms > DAY_MS ? long : short);
}
