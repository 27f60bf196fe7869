import { zeroize } from '../values/texts';
import { DateUtils } from './DateUtils';

/** A time of day from a text such as "20:30". */
export class TimeVO {
  hour!: number;
  minute!: number;
  /** Seconds, which `time` doesn't include. */
  second!: number;
  /** Milliseconds since midnight. */
  time!: number;
  strTime!: string;

  constructor(text?: string) {
    if (text) this.decode(text);
  }

  decode(text: string): void {
    const parts = text.split(':');
    if (parts.length < 2) return;
    this.hour = Number(parts[0]);
    this.minute = Number(parts[1]);
    this.second = Number(parts[2]);
    this.time = this.hour * 3_600_000 + this.minute * 60_000;
    this.strTime = `${zeroize(this.hour)}:${zeroize(this.minute)}`;
  }

  get todayTime(): number {
    return DateUtils.getDayStart() + this.time;
  }
}
