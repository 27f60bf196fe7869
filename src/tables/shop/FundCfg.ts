import { int, items, num, text } from '../columns';
import { record } from '../record';

export class FundCfg extends record({
  id: int,
  type: int,
  icon: text,
  bg: text,
  pecent: num,
  items: int,
  showitems: int,
  reward: items,
}) {
  state = 0;
}
