import { attributes, int, item, ref } from '../columns';
import { record } from '../record';

export class GodBookUpgradeCfg extends record({
  id: int,
  GodBookID: ref('Godbook'),
  level: int,
  expend: item,
  ...attributes,
}) {}
