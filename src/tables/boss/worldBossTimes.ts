/** Moment at which the world boss opens or closes next */
interface Boundary {
  time: number;
  isOpen: boolean;
}

type Start = readonly [hour: number, minute: number];

const DAY = 86_400_000;

/**
 * Returns when the world boss opens or closes next. `starts` are the times of day at which it opens, in rising order.
 * `length` is the duration in milliseconds.
 */
export function nextBoundary(now: number, starts: readonly Start[], length: number): Boundary {
  for (const start of starts) {
    const time = timeOf(now, start);
    if (time > now) return { time, isOpen: false };
    if (now < time + length) return { time: time + length, isOpen: true };
  }
  return { time: timeOf(now + DAY, starts[0]!), isOpen: false };
}

const timeOf = (day: number, [hour, minute]: Start): number =>
  new Date(day).setHours(hour, minute, 0, 0);
