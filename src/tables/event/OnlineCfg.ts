import { int, items } from '../columns';
import { record } from '../record';
import { WelfareState } from './WelfareState';

export class OnlineCfg extends record({
  id: int,
  time: int,
  reward: items,
}) {
  state: number = WelfareState.OPEN;
}
