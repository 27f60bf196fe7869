import { guard } from '#engine/faults';

export const SECOND = 1000;
export const MINUTE = 60 * SECOND;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;

const units: Readonly<Record<string, number>> = { d: DAY, h: HOUR, m: MINUTE };

/** "8h", "30m" or "2d" as milliseconds; 0 for anything else. */
export function readSpan(text: string): number {
  const [, number, unit = ''] = /^(\d+)([dhm])$/.exec(text) ?? [];
  return number ? Number(number) * units[unit]! : 0;
}

/** What the clock keeps between two runs. */
export interface Calendar {
  /** A moment of the server's first day; 0 before it. */
  firstDay: number;
  /** How far developers have moved the clock forward. */
  shift: number;
}

interface Timer {
  time: number;
  action(): void;
}

/** The server's time and all that waits for it. Days begin at the midnight of this machine, as they do for the page. */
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

  /** When the server opened: the midnight before. */
  get opening(): number {
    return midnightOf(this.calendar.firstDay);
  }

  /** 1 on the server's first day. */
  get day(): number {
    return this.dayOf(this.now);
  }

  dayOf(time: number): number {
    // A day of 23 or 25 hours counts as one, too.
    return Math.round((midnightOf(time) - this.opening) / DAY) + 1;
  }

  /** When one of the server's days begins. */
  startOf(day: number): number {
    return new Date(this.opening).setDate(new Date(this.opening).getDate() + day - 1);
  }

  /** Does something at a time. Whoever no longer wants it calls the result. */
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

  /** At "20:30" of each day. */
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

  /** Does what is due, in its order. To be called again and again. */
  advance(): void {
    const { now } = this;
    const due = this.timers.filter(({ time }) => time <= now);
    if (due.length === 0) return;
    due.sort((one, other) => one.time - other.time);
    for (const timer of due) {
      // An earlier one may have called it off.
      if (!this.timers.includes(timer)) continue;
      this.timers = this.timers.filter((each) => each !== timer);
      guard(timer.action, timer);
    }
  }

  /** Moves the clock forward; what waits for the time between happens now. */
  skip(ms: number): void {
    this.calendar.shift += Math.max(0, ms);
    this.advance();
  }
}

/** The Monday's midnight before a time. */
export function weekOf(time: number): number {
  const day = new Date(time);
  const sinceMonday = (day.getDay() + 6) % 7;
  return new Date(day.getFullYear(), day.getMonth(), day.getDate() - sinceMonday).getTime();
}

function midnightOf(time: number): number {
  return new Date(time).setHours(0, 0, 0, 0);
}
