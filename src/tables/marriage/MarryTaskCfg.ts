import { int, ints, items, link, text } from '../columns';
import { record } from '../record';

export class MarryTaskCfg extends record({
  id: int,
  name: text,
  reward: items,
  completeEventId: int,
  completeEventConfig: ints,
  linkPanel: link,
}) {}
