import { int, num, pairs } from '../columns';
import { record } from '../record';

export class MoneyTreeCfg extends record({
  id: int,
  buyCost: pairs,
  money: num,
  /** How many times as much a shake may bring, and the chance of that. */
  probability: pairs,
  buyNumber: int,
  cd: int,
}) {}
