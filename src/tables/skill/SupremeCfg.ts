import { attributes, int, item } from '../columns';
import { record } from '../record';

export class SupremeCfg extends record({
  id: int,
  supremeID: int,
  level: int,
  expend: item,
  ...attributes,
}) {}
