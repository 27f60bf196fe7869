import { int, items } from '../columns';
import { record } from '../record';

export class FactionsRankingCfg extends record({
  id: int,
  reward: items,
}) {}
