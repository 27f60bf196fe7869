import { Core } from '#framework/core/Core';
import { DateUtils } from '#framework/time/DateUtils';
import { NumberToChinese } from '#framework/values/numberTexts';
import { zeroize } from '#framework/values/texts';
import type { ActivityTimeCfg } from '#tables/event/ActivityTimeCfg';
import { FIRST_DAYS, isScheduledOn } from '#tables/event/isScheduledOn';
import { ActivityState } from './ActivityTimeModel';

/**
 * Number of days to search for the next start of an activity. Schedules repeat weekly after the first days of a server.
 */
const MAX_DAYS = FIRST_DAYS + 7;
const SECOND = 1000;

const dateIn = (days: number): Date => {
  const date = new Date(DateUtils.getDayStart());
  date.setDate(date.getDate() + days);
  return date;
};
const isOnIn = (activity: ActivityTimeCfg, days: number): boolean =>
  isScheduledOn(activity, Core.serverInfoVO!.getKaifuDay() + days, dateIn(days).getDay());

/** Returns whether an activity is open now. A finished one does not open again on the same day. */
export const isOpenNow = (activity: ActivityTimeCfg): boolean =>
  activity.isOpenState === ActivityState.OPEN && isOnIn(activity, 0);

/** Returns the number of days until the next start; 0 for today, also if it has begun. */
function daysUntil(activity: ActivityTimeCfg): number {
  const isAhead = activity.isOpenState === ActivityState.AHEAD || isOpenNow(activity);
  for (let days = isAhead ? 0 : 1; days < MAX_DAYS; days++) if (isOnIn(activity, days)) return days;
  return 0;
}

/** Returns when the activity starts next, or when it has started if it is open now. */
export function nextStart(activity: ActivityTimeCfg): Date {
  const date = dateIn(daysUntil(activity));
  date.setHours(activity.time.hour, activity.time.minute);
  return date;
}

/** Returns the day and the hours of the next run as a text, such as "周三开启:20:5-22:05". */
export function describeNextRun(activity: ActivityTimeCfg): string {
  const start = nextStart(activity);
  const end = new Date(start.getTime() + activity.lastTime * SECOND);
  const endText = `${zeroize(end.getHours())}:${zeroize(end.getMinutes())}`;
  const hours = `${start.getHours()}:${start.getMinutes() || '00'}-${endText}`;
  return prefixOf(activity, start) + hours;
}

function prefixOf(activity: ActivityTimeCfg, start: Date): string {
  if (isOpenNow(activity)) return '活动开启中:';
  if (start.getTime() < dateIn(1).getTime()) return '开启时间:';
  const weekday = start.getDay();
  return `周${weekday === 0 ? '日' : NumberToChinese(weekday)}开启:`;
}
