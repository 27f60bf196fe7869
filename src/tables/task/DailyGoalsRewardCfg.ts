import { int, items } from '../columns';
import { record } from '../record';

export class DailyGoalsRewardCfg extends record({
  id: int,
  activityValue: int,
  itemOrder: items,
}) {}
