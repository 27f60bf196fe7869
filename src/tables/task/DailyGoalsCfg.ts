import { int, items, link, list, text } from '../columns';
import { record } from '../record';

export class DailyGoalsCfg extends record({
  id: int,
  name: text,
  completeEventId: int,
  completeEventConfig: list,
  linkPanel: link,
  activity: int,
  exp: int,
  coin: int,
  itemOrder: items,
  startLevel: int,
  closeLevel: int,
  iconResource: text,
}) {}
