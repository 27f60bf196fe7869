import { attributes, int, raw, text } from '../columns';
import { record } from '../record';

export class FateCfg extends record({
  id: int,
  supremeID: int,
  describe: text,
  conditions: raw,
  ...attributes,
}) {}
