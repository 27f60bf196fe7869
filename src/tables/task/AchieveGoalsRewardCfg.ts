import { int, items, text } from '../columns';
import { record } from '../record';

export class AchieveGoalsRewardCfg extends record({
  id: int,
  levelName: text,
  levelStar: int,
  name: text,
  activityValue: int,
  itemOrder: items,
}) {}
