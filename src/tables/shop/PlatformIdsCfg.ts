import { int, textOrInt } from '../columns';
import { record } from '../record';

export class PlatformIdsCfg extends record({
  id: textOrInt,
  index: int,
  type: int,
}) {}
