import { bool, int, link, text } from '../columns';
import { record } from '../record';

/** A step of the tutorial: an arrow with a message at a button. */
export class GuideCfg extends record({
  id: int,
  group: int,
  step: int,
  message: text,
  target: link,
  direction: int,
  limit1: int,
  value1: int,
  limit2: int,
  value2: int,
  delay: int,
  force: bool,
  back: int,
  index: int,
  direction1: int,
}) {
  state = 0;
}
