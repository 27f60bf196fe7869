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
  /** -1 not started, 0 open, 1 over, as the last check saw it. */
  state = -1;
  /** Whether it has been announced as the next activity. */
  hasTip = false;
  /** When it starts today, on the server's clock. */
  startTime = 0;
  /** Whether the server has ended it early. */
  realClose = false;

  /** -1 not started, 0 open, 1 over, at this moment. */
  get isOpenState(): number {
    const now = DateUtils.serverTime;
    if (this.realClose || now > this.startTime + this.lastTime * 1000) return 1;
    return now < this.startTime ? -1 : 0;
  }
}
