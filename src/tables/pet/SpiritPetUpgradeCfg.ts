import { attributes, int, item, raw } from '../columns';
import { record } from '../record';

export class SpiritPetUpgradeCfg extends record({
  id: int,
  exp: int,
  ...attributes,
  consume: item,
  addexp: raw,
}) {}
