import { attributes, int, item, pairs, text } from '../columns';
import { record } from '../record';

export class FashionDevelopCfg extends record({
  id: int,
  name: text,
  item: item,
  limit: pairs,
  ...attributes,
}) {}
