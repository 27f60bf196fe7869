import { int, items, raw } from '../columns';
import { record } from '../record';

export class GuardmonsterCfg extends record({
  id: int,
  monster: raw,
  reward: items,
  drop: raw,
}) {}
