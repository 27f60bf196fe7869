import { int, items } from '../columns';
import { record } from '../record';

export class TribeBattleRewardCfg extends record({
  id: int,
  type: int,
  value: int,
  reward: items,
}) {}
