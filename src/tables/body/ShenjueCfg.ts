import { attributes, int, item, picture, text } from '../columns';
import { record } from '../record';

export class ShenjueCfg extends record({
  id: int,
  icon: picture('p/shenshu'),
  type: int,
  type1: int,
  name: text,
  level: int,
  cost: item,
  ...attributes,
}) {}
