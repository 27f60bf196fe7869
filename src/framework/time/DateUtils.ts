import { format as formatDate } from '../values/dates';
import { substitute, zeroize } from '../values/texts';

/**
 * Format of a duration: for each unit that is shown, a text with "{0}" for the number. Time in units without a text is
 * added to the next smaller unit.
 */
export interface CountdownFormat {
  d?: string;
  h?: string;
  m?: string;
  s?: string;
}

/** Hours, minutes and seconds: "23:05:10". */
export const CLOCK_FORMAT: CountdownFormat = { h: '{0}:', m: '{0}:', s: '{0}' };

const UNITS = [
  { key: 'd', length: 86_400_000, width: 1 },
  { key: 'h', length: 3_600_000, width: 2 },
  { key: 'm', length: 60_000, width: 2 },
  { key: 's', length: 1_000, width: 2 },
] as const;

/** The clock of the game server, and texts for durations. */
class ServerClock {
  private serverBase = 0;
  private localBase = 0;
  private readonly shared = new Date();

  initServerTime(time: number, _zone?: number): void {
    this.setServerTime(time);
  }

  setServerTime(time: number): void {
    this.serverBase = time;
    this.localBase = Date.now();
  }

  get serverTime(): number {
    return this.serverBase + Date.now() - this.localBase;
  }

  /** Current date. The object is shared and overwritten by each call, so don't keep it. */
  get serverDate(): Date {
    this.shared.setTime(this.serverTime);
    return this.shared;
  }

  getDayStart(time = this.serverTime): number {
    this.shared.setTime(time);
    return this.shared.setHours(0, 0, 0, 0);
  }

  getDayEnd(time = this.serverTime): number {
    this.shared.setTime(time);
    return this.shared.setHours(23, 59, 59, 999);
  }

  getFormatTime(time: number, pattern: string, utc = false): string {
    this.shared.setTime(time);
    return formatDate(this.shared, pattern, !utc);
  }

  getCountdown(span: number, format: CountdownFormat): string {
    let text = '';
    let left = span;
    for (const { key, length, width } of UNITS) {
      const template = format[key];
      if (!template) continue;
      const amount = Math.trunc(left / length);
      left -= amount * length;
      text += substitute(template, zeroize(amount, width));
    }
    return text;
  }
}

export const DateUtils = new ServerClock();
