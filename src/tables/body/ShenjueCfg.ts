import { attributes, int, item, text } from '../columns';
import { record } from '../record';

export class ShenjueCfg extends record({
  id: int,
  icon: text,
  type: int,
  type1: int,
  name: text,
  level: int,
  cost: item,
  ...attributes,
}) {}
