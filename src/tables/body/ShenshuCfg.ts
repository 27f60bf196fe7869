import { attributes, int, num, picture, text } from '../columns';
import { record } from '../record';

export class ShenshuCfg extends record({
  id: int,
  icon: picture('p/shenshu'),
  type: int,
  equipPart: text,
  level: int,
  ...attributes,
  critAdd: num,
  critReduce: num,
  masterLevel: int,
}) {}
