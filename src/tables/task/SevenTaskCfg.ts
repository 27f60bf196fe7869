import { int, ints, items, link, text } from '../columns';
import { record } from '../record';

export class SevenTaskCfg extends record({
  id: int,
  name: text,
  id2: int,
  completeEventId: int,
  completeEventConfig: ints,
  linkPanel: link,
  point: int,
  itemOrder: items,
}) {}
