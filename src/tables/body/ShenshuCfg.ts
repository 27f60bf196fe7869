import { attributes, int, num, text } from '../columns';
import { record } from '../record';

export class ShenshuCfg extends record({
  id: int,
  icon: text,
  type: int,
  equipPart: text,
  level: int,
  ...attributes,
  critAdd: num,
  critReduce: num,
  masterLevel: int,
}) {}
