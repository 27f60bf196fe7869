import { attributes, int, item, num, text } from '../columns';
import { record } from '../record';

export class ShengtiCfg extends record({
  id: int,
  icon: text,
  bg: text,
  type: int,
  name: text,
  level: int,
  cost: item,
  ...attributes,
  harmAdd: num,
  harmReduce: num,
  harmDesc: text,
}) {}
