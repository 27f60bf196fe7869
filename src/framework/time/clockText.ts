import { DateUtils } from './DateUtils';

const CLOCK = { h: '{0}:', m: '{0}:', s: '{0}' };

/** What is left of a countdown as "00:04:59", never less than nothing. */
export const clockText = (left: number): string => DateUtils.getCountdown(Math.max(0, left), CLOCK);
