import { int, items } from '../columns';
import { record } from '../record';

export class OnlineCfg extends record({
  id: int,
  time: int,
  reward: items,
}) {}
