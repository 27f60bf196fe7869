import { attributes, int, item, levels, looks, num, text } from '../columns';
import { record } from '../record';

export class FabaoCfg extends record({
  id: int,
  name: text,
  ...attributes,
  critAdd: num,
  critReduce: num,
  harmAdd: num,
  harmReduce: num,
  item: item,
  limit: int,
  bg: text,
  specialEffect: looks,
  upgradeItems: levels,
}) {}
