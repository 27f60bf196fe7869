import { int, num, pairs } from '../columns';
import { record } from '../record';

export class MoneyTreeCfg extends record({
  id: int,
  buyCost: pairs,
  money: num,
  /** Factors by which the coins of one shake may be multiplied, with their chances */
  probability: pairs,
  buyNumber: int,
  cd: int,
}) {}
