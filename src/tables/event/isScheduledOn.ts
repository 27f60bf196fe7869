/** So long certain days of the server count, then days of the week. */
export const FIRST_DAYS = 15;

interface Days {
  startDay1: readonly number[];
  startDay2: readonly number[];
}

/** Whether it is on a day of the server, which is also a day of the week. Without a list it is every day. */
export function isScheduledOn(
  { startDay1, startDay2 }: Days,
  day: number,
  weekday: number,
): boolean {
  const [days, today] = day <= FIRST_DAYS ? [startDay1, day] : [startDay2, weekday];
  return days.length === 0 || days.includes(today);
}
