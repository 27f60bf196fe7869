import { attributes, int, ref, text } from '../columns';
import { record } from '../record';

export class GodBookFateCfg extends record({
  id: int,
  supremeID: ref('Godbook'),
  describe: text,
  conditions: ref('Godbook'),
  ...attributes,
}) {}
