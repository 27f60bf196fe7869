import { int, ints, items, link, ref, text } from '../columns';
import { record } from '../record';

export class AchieveGoalsCfg extends record({
  id: int,
  name: text,
  group: int,
  completeEventId: int,
  completeEventConfig: ints,
  linkPanel: link,
  activity: int,
  itemOrder: items,
  startLevel: int,
  iconResource: text,
  nextId: ref('AchieveGoals'),
}) {}
