import { int, text } from '../columns';
import { record } from '../record';

export class TribeTypeCfg extends record({
  id: int,
  name: text,
}) {
  /** The name of its head, as soon as the server has told it. */
  leader = '';
}
