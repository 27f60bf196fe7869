import { attributes, int, item, pairs } from '../columns';
import { record } from '../record';

export class SpiritPetDevelopCfg extends record({
  id: int,
  item: item,
  limit: pairs,
  ...attributes,
}) {}
