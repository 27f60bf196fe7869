import { timerUtil } from '#framework/clock/timerUtil';
import { DateUtils } from '#framework/time/DateUtils';
import { formatCountDownTime } from '#framework/time/formatCountDownTime';

const SECOND = 1000;

/**
 * Shows the remaining time of an event, updated each second. The screen starts it in `awake` and stops it in `sleep`.
 */
export class EventClock {
  constructor(
    private readonly field: { text: string },
    /** Returns the end time of the event on the server's clock, or undefined if the event is over. */
    private readonly endTime: () => number | undefined,
    private readonly told: (left: number) => void = () => {},
    private readonly label = '倒计时：',
  ) {}

  start(): void {
    timerUtil.add(SECOND, this.tick, this);
    this.tick();
  }

  stop(): void {
    timerUtil.remove(SECOND, this.tick, this);
  }

  tick(): void {
    const end = this.endTime();
    const left = (end ?? 0) - DateUtils.serverTime;
    this.field.text = `${this.label}${end === undefined ? '已过期' : formatCountDownTime(left)}`;
    if (end !== undefined) this.told(left);
  }
}
