/** Returns whether a time of day, in minutes, is in one of the windows of a text such as "12:00-13:30|20:00-21:00". */
export const isWithin = (windows: string, minute: number): boolean =>
  windows.split('|').some((window) => {
    const [start = 0, end = 0] = window.split('-').map(minutesOf);
    return minute >= start && minute < end;
  });

/** Returns the minutes from midnight until a time of day such as "20:30". */
export function minutesOf(time: string): number {
  const [hour = 0, minute = 0] = time.split(':').map(Number);
  return 60 * hour + minute;
}
