/**
 * Number of days after the server's opening for which `startDay1` lists the days of an event. Later, `startDay2` lists
 * the days of the week.
 */
export const FIRST_DAYS = 15;

interface Days {
  startDay1: readonly number[];
  startDay2: readonly number[];
}

/** Returns whether an event takes place on a day of the server. Without a list of days, it takes place every day. */
export function isScheduledOn(
  { startDay1, startDay2 }: Days,
  day: number,
  weekday: number,
): boolean {
  const [days, today] = day <= FIRST_DAYS ? [startDay1, day] : [startDay2, weekday];
  return days.length === 0 || days.includes(today);
}
