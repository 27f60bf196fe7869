import { attributes, int, items, num, text } from '../columns';
import { record } from '../record';

export class MountFateCfg extends record({
  id: int,
  target: text,
  activation: items,
  level: int,
  ...attributes,
  critAdd: num,
  critReduce: num,
  AttributeAddRide: num,
}) {}
