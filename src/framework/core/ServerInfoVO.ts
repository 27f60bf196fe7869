import type { ServerInfoDTO } from '../net/messages.generated';
import { DateUtils } from '../time/DateUtils';
import { isWithin } from '../time/isWithin';

const DAY = 86_400_000;
const MINUTE = 60_000;

/** The calendar of the server that the hero plays on. All times are the server's. */
export class ServerInfoVO {
  name = '';
  /** When the server opened. */
  kaifuTime = 0;
  readonly version = '1.0';
  /** Since when the hero has been online. The welfare feature keeps it here. */
  onlineTime = 0;

  decode({ curTime = Date.now(), startTime = 0, zone, name = '' }: ServerInfoDTO): this {
    DateUtils.initServerTime(curTime, zone);
    this.name = name;
    this.kaifuTime = startTime;
    return this;
  }

  /** 1 on the day on which the server opened. */
  getKaifuDay(): number {
    return Math.ceil((DateUtils.serverTime - this.openingMidnight) / DAY);
  }

  getInKaifuDay(days: number): boolean {
    return DateUtils.serverTime < this.openingMidnight + days * DAY;
  }

  /** The end of the first of these opening days that is still to come. Today counts until the time of day is reached. */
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

  /** The next of these weekdays (0 is Sunday) at the present time of day. */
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

  /** Whether it is now within one of the windows of "12:00-13:30|20:00-21:00". */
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
