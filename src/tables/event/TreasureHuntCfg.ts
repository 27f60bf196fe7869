import { int, item, items, raw } from '../columns';
import { record } from '../record';

export class TreasureHuntCfg extends record({
  id: int,
  reward: items,
  cost: raw,
  costs: int,
  itemCost: item,
}) {}
