import { int, items, raw } from '../columns';
import { record } from '../record';

export class TribeBattleRewardCfg extends record({
  id: int,
  type: int,
  value: raw,
  reward: items,
}) {}
