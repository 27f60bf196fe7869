import { int } from '../columns';
import { record } from '../record';

export class RedEnvelopeLimitCfg extends record({
  id: int,
  par: int,
  total: int,
}) {}
