import { DateUtils } from '#framework/time/DateUtils';
import { clock, int, ints, link, picture, ref, text } from '../columns';
import { record } from '../record';

export class ActivityTimeCfg extends record({
  id: int,
  type: int,
  name: text,
  icon: picture('p/activitytime'),
  startDay1: ints,
  startDay2: ints,
  time: clock,
  lastTime: int,
  linkPanel: link,
  level: int,
  notice: ref('Notice'),
  functionOpen: ints,
}) {
  /** State of the activity at the last check: -1 not started, 0 open, 1 over. */
  state = -1;
  /** Whether the activity has been announced as the next one. */
  hasTip = false;
  /** Time at which the activity starts today, by the server's clock. */
  startTime = 0;
  /** Whether the server has ended the activity early. */
  realClose = false;

  /** Current state of the activity: -1 not started, 0 open, 1 over. */
  get isOpenState(): number {
    const now = DateUtils.serverTime;
    if (this.realClose || now > this.startTime + this.lastTime * 1000) return 1;
    return now < this.startTime ? -1 : 0;
  }
}
