import { bool, int, ints, list, text } from '../columns';
import { record } from '../record';

export class FunctionOpenCfg extends record({
  id: int,
  functionId: list,
  panelId: ints,
  name: text,
  limit: int,
  value: int,
  close: int,
  appearType: int,
  btnIcon: text,
  hotLoading: bool,
}) {}
