import { guard } from '#engine/faults';
import { timerUtil } from '../clock/timerUtil';
import { Events } from '../core/Events';
import { off, on } from '../core/Facade';

/** A time of day with the handlers that are called then, once each. */
class AlarmClockVO {
  readonly handlerObj = new Set<() => void>();

  constructor(
    readonly h: number,
    readonly m: number,
    readonly s: number,
  ) {}

  timeOn(day: Date): number {
    return new Date(day).setHours(this.h, this.m, this.s, 0);
  }
}

/**
 * Calls handlers at times of the server's day. It works only while the player is logged in. Calls missed during a lost
 * connection or while the phone slept are made up for on the same day.
 */
export class AlarmClock {
  readonly clocks = new Map<string, AlarmClockVO>();
  getDate: () => Date = () => new Date();
  private lastCheck: number | undefined;
  private awake = false;

  addClock(hours: number, minutes: number, seconds: number, handler: () => void): void {
    const key = `${hours}_${minutes}_${seconds}`;
    const clock = this.clocks.get(key) ?? new AlarmClockVO(hours, minutes, seconds);
    this.clocks.set(key, clock);
    clock.handlerObj.add(handler);
  }

  removeHandler(handler: () => void): void {
    for (const clock of this.clocks.values()) clock.handlerObj.delete(handler);
  }

  start(): void {
    timerUtil.add(1000, this.checkAlarm, this);
    on(Events.LOGIN_COMPLETED, this.wake, this);
    on(Events.SOCKET_CLOSED, this.sleep, this);
  }

  stop(): void {
    timerUtil.remove(1000, this.checkAlarm, this);
    off(Events.LOGIN_COMPLETED, this.wake, this);
    off(Events.SOCKET_CLOSED, this.sleep, this);
  }

  checkAlarm(): void {
    if (!this.awake || this.lastCheck === undefined) return;
    const today = new Date(this.getDate());
    const now = today.getTime();
    const since = this.lastCheck;
    this.lastCheck = now;
    const due = [...this.clocks.values()]
      .map((clock) => ({ clock, time: clock.timeOn(today) }))
      .filter(({ time }) => since < time && time <= now)
      .sort((a, b) => a.time - b.time);
    for (const { clock } of due)
      for (const handler of [...clock.handlerObj]) guard(handler, undefined);
  }

  private wake(): void {
    this.awake = true;
    this.lastCheck ??= this.getDate().getTime();
  }

  private sleep(): void {
    this.awake = false;
  }
}

export const alarmClock = new AlarmClock();
