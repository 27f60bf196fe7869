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
  /** Time since which the hero has been online. Maintained by the welfare feature. */
  onlineTime = 0;

  decode({ curTime = Date.now(), startTime = 0, zone, name = '' }: ServerInfoDTO): this {
    DateUtils.initServerTime(curTime, zone);
    this.name = name;
    this.kaifuTime = startTime;
    return this;
  }

  /** Returns the day of the server, counted from 1. */
  getKaifuDay(): number {
    return Math.ceil((DateUtils.serverTime - this.openingMidnight) / DAY);
  }

  getInKaifuDay(days: number): boolean {
    return DateUtils.serverTime < this.openingMidnight + days * DAY;
  }

  /**
   * Returns the end of the next of the given days of the server. The current day counts only until the given time of
   * day.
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

  /** Returns the next of the given weekdays at the current time of day. 0 is Sunday. */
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

  /** Returns whether the current time is in one of the windows of a text such as "12:00-13:30|20:00-21:00". */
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
