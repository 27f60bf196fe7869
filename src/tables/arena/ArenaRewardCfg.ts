import { int, ints, items } from '../columns';
import { record } from '../record';

export class ArenaRewardCfg extends record({
  id: int,
  arenaRank: ints,
  item: items,
}) {}
