import { attributes, int, item, num, pairs, text } from '../columns';
import { record } from '../record';

export class MountDevelopCfg extends record({
  id: int,
  consume: item,
  url: text,
  name: text,
  limit: pairs,
  increasePercent: num,
  ...attributes,
}) {}
