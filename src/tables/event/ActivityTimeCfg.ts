import { clock, int, ints, link, ref, text } from '../columns';
import { record } from '../record';

export class ActivityTimeCfg extends record({
  id: int,
  type: int,
  name: text,
  icon: text,
  startDay1: ints,
  startDay2: ints,
  time: clock,
  lastTime: int,
  linkPanel: link,
  level: int,
  notice: ref('Notice'),
  functionOpen: ints,
}) {}
