import type { ServerInfoDTO } from '../net/messages.generated';
import { DateUtils } from '../time/DateUtils';
import { isWithin } from '../time/isWithin';

const DAY = 86_400_000;
const MINUTE = 60_000;

/** Calendar of the hero's server. All times are in its time zone. */
export class ServerInfoVO {
  name = '';
  /** Time when the server opened. */
  kaifuTime = 0;
  readonly version = '1.0';
  /** Time when the hero came online. Set by the feature for online rewards. */
  onlineTime = 0;

  decode({ curTime = Date.now(), startTime = 0, zone, name = '' }: ServerInfoDTO): this {
    DateUtils.initServerTime(curTime, zone);
    this.name = name;
    this.kaifuTime = startTime;
    return this;
  }

  /** Returns how many days the server has been open. The first day is 1. */
  getKaifuDay(): number {
    return Math.ceil((DateUtils.serverTime - this.openingMidnight) / DAY);
  }

  getInKaifuDay(days: number): boolean {
    return DateUtils.serverTime < this.openingMidnight + days * DAY;
  }

  /**
   * Returns the last millisecond of the next of the given days, which are counted from the opening of the server. Today
   * is skipped if the given time of day is over.
   */
  getNextTimerByNaturalDay(
    _: unknown,
    days: readonly number[],
    hour: number,
    minute: number,
  ): Date | undefined {
    const today = this.getKaifuDay();
    const day = days.find((each) => each > today || (each === today && isBefore(hour, minute)));
    return day === undefined ? undefined : new Date(this.openingMidnight + day * DAY - 1);
  }

  /**
   * Returns the date of the next of the given weekdays (0 is Sunday), with the current time of day. Today is skipped if
   * the given time of day is over.
   */
  getNextTimerByWeekDay(
    _: unknown,
    weekdays: readonly number[],
    hour: number,
    minute: number,
  ): Date {
    const today = DateUtils.serverDate.getDay();
    const next =
      weekdays.find((each) => each > today || (each === today && isBefore(hour, minute))) ??
      weekdays[0]! + 7;
    return new Date(DateUtils.serverTime + (next - today) * DAY);
  }

  /** Returns whether the current time is in one of the time windows of a text such as "12:00-13:30|20:00-21:00". */
  checkIsInTime(windows: string): boolean {
    return isWithin(windows, minuteOfDay());
  }

  private get openingMidnight(): number {
    return DateUtils.getDayStart(this.kaifuTime);
  }
}

const minuteOfDay = (): number =>
  Math.floor((DateUtils.serverTime - DateUtils.getDayStart()) / MINUTE);

const isBefore = (hour: number, minute: number): boolean => minuteOfDay() < 60 * hour + minute;
