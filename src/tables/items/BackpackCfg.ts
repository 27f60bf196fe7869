import { int } from '../columns';
import { record } from '../record';

export class BackpackCfg extends record({
  id: int,
  position: int,
  defaultNum: int,
  max: int,
}) {}
