import { int } from '../columns';
import { record } from '../record';

export class ChargeCfg extends record({
  id: int,
  rmb: int,
  yuanbao: int,
  yuanbao2: int,
}) {}
