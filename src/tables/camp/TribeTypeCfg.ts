import { int, text } from '../columns';
import { record } from '../record';

export class TribeTypeCfg extends record({
  id: int,
  name: text,
}) {
  /** Name of the camp's head. Empty until the server has sent it. */
  leader = '';
}
