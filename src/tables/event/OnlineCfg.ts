import { int, items } from '../columns';
import { record } from '../record';

export class OnlineCfg extends record({
  id: int,
  time: int,
  reward: items,
}) {
  /** 0 not earned, 1 claimed, 2 claimable. */
  state = 0;
}
