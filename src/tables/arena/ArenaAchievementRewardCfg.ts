import { int, items } from '../columns';
import { record } from '../record';

export class ArenaAchievementRewardCfg extends record({
  id: int,
  arenaRank: int,
  item: items,
}) {}
