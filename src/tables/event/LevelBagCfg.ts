import { int, items } from '../columns';
import { record } from '../record';

export class LevelBagCfg extends record({
  id: int,
  level: int,
  reward: items,
}) {}
