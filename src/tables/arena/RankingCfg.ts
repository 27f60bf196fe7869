import { int, items } from '../columns';
import { record } from '../record';

export class RankingCfg extends record({
  id: int,
  reward: items,
}) {}
