import { int, items } from '../columns';
import { record } from '../record';

export class IntegralCfg extends record({
  id: int,
  integral: int,
  reward: items,
}) {}
