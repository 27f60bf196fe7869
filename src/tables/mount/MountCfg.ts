import { attributes, int, item } from '../columns';
import { record } from '../record';

export class MountCfg extends record({
  id: int,
  rate: int,
  level: int,
  ...attributes,
  consume: item,
  exp: int,
  maxExp: int,
}) {}
