import { int, num, pairs, raw } from '../columns';
import { record } from '../record';

export class MoneyTreeCfg extends record({
  id: int,
  buyCost: pairs,
  money: num,
  probability: raw,
  buyNumber: int,
  cd: int,
}) {}
