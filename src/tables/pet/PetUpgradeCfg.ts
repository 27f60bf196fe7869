import { attributes, int, ints, item, num, text } from '../columns';
import { record } from '../record';

export class PetUpgradeCfg extends record({
  id: int,
  exp: int,
  ...attributes,
  critAdd: num,
  critReduce: num,
  energy: num,
  skillNum: ints,
  consume: item,
  addexp: text,
}) {}
