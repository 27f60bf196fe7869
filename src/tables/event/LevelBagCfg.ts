import { int, items } from '../columns';
import { record } from '../record';

export class LevelBagCfg extends record({
  id: int,
  level: int,
  reward: items,
}) {
  /** 0 not claimed, 1 claimed, 2 claimable. */
  state = 0;
}
