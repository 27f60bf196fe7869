import { int, text } from '../columns';
import { record } from '../record';

export class TribeTypeCfg extends record({
  id: int,
  name: text,
}) {}
