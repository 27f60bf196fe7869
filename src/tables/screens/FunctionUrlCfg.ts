import { int, ints, ways } from '../columns';
import { record } from '../record';

export class FunctionUrlCfg extends record({
  id: int,
  functionId: ints,
  getUrl: ways,
}) {}
