import { int, text } from '../columns';
import { record } from '../record';

export class FunctionCfg extends record({
  id: int,
  close: int,
  des: text,
  type: int,
  containerID: int,
}) {}
