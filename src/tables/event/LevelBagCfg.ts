import { int, items } from '../columns';
import { record } from '../record';
import { WelfareState } from './WelfareState';

export class LevelBagCfg extends record({
  id: int,
  level: int,
  reward: items,
}) {
  state: number = WelfareState.OPEN;
}
