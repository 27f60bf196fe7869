import { cost, int, pairs } from '../columns';
import { record } from '../record';

export class MallCfg extends record({
  id: int,
  position: int,
  refreshTime: int,
  refreshMoney: pairs,
  refreshItem: cost,
  refreshLimit: int,
}) {}
