import { guard } from '#engine/faults';

export const SECOND = 1000;
export const MINUTE = 60 * SECOND;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;

const units: Readonly<Record<string, number>> = { d: DAY, h: HOUR, m: MINUTE };

/** Converts "8h", "30m" or "2d" to milliseconds. Returns 0 for any other text. */
export function readSpan(text: string): number {
  const [, number, unit = ''] = /^(\d+)([dhm])$/.exec(text) ?? [];
  return number ? Number(number) * units[unit]! : 0;
}

/** Data of the clock that is saved between two runs of the server. */
export interface Calendar {
  /** Time on the server's first day, or 0 before the first start. */
  firstDay: number;
  /** Milliseconds by which developers have moved the clock forward. */
  shift: number;
}

interface Timer {
  time: number;
  action(): void;
}

/**
 * The server's time, and actions scheduled for later. A day begins at midnight in the time zone of this machine, as in
 * the client.
 */
export class Clock {
  private timers: Timer[] = [];

  constructor(
    private readonly calendar: Calendar,
    private readonly deviceTime: () => number,
  ) {
    calendar.firstDay ||= deviceTime();
  }

  get now(): number {
    return this.deviceTime() + this.calendar.shift;
  }

  /** Midnight at the start of the server's first day. */
  get opening(): number {
    return midnightOf(this.calendar.firstDay);
  }

  /** Day of the server, counted from 1. */
  get day(): number {
    return this.dayOf(this.now);
  }

  dayOf(time: number): number {
    // Days of 23 or 25 hours, when clocks change, count as one.
    return Math.round((midnightOf(time) - this.opening) / DAY) + 1;
  }

  /** Returns the time at which a day of the server begins. */
  startOf(day: number): number {
    return new Date(this.opening).setDate(new Date(this.opening).getDate() + day - 1);
  }

  /** Schedules an action. Returns a function that cancels it. */
  at(time: number, action: () => void): () => void {
    const timer = { time, action };
    this.timers.push(timer);
    return () => {
      this.timers = this.timers.filter((each) => each !== timer);
    };
  }

  after(ms: number, action: () => void): () => void {
    return this.at(this.now + ms, action);
  }

  every(ms: number, action: () => void): () => void {
    let cancel = () => {};
    const next = () => {
      cancel = this.after(ms, () => {
        next();
        action();
      });
    };
    next();
    return () => cancel();
  }

  /** Repeats an action each day at a time such as "20:30". Returns a function that cancels it. */
  daily(time: string, action: () => void): () => void {
    const [hour = 0, minute = 0] = time.split(':').map(Number);
    let cancel = () => {};
    const next = () => {
      const start = new Date(this.now);
      start.setHours(hour, minute, 0, 0);
      if (start.getTime() <= this.now) start.setDate(start.getDate() + 1);
      cancel = this.at(start.getTime(), () => {
        next();
        action();
      });
    };
    next();
    return () => cancel();
  }

  /** Runs all actions that are due, in the order of their times. Has to be called regularly. */
  advance(): void {
    const { now } = this;
    const due = this.timers.filter(({ time }) => time <= now);
    if (due.length === 0) return;
    due.sort((one, other) => one.time - other.time);
    for (const timer of due) {
      // An earlier action may have cancelled this one.
      if (!this.timers.includes(timer)) continue;
      this.timers = this.timers.filter((each) => each !== timer);
      guard(timer.action, timer);
    }
  }

  /** Moves the clock forward, and runs the actions scheduled for the skipped time. */
  skip(ms: number): void {
    this.calendar.shift += Math.max(0, ms);
    this.advance();
  }
}

/** Returns the midnight at the start of the week, which is a Monday. */
export function weekOf(time: number): number {
  const day = new Date(time);
  const sinceMonday = (day.getDay() + 6) % 7;
  return new Date(day.getFullYear(), day.getMonth(), day.getDate() - sinceMonday).getTime();
}

function midnightOf(time: number): number {
  return new Date(time).setHours(0, 0, 0, 0);
}
