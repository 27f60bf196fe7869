import { attributes, int, item } from '../columns';
import { record } from '../record';

export class SpiritPetUpgradeCfg extends record({
  id: int,
  exp: int,
  ...attributes,
  consume: item,
  addexp: int,
}) {}
