import { attributes, int, item, text } from '../columns';
import { record } from '../record';

export class CluesCfg extends record({
  id: int,
  supremeID: int,
  name: text,
  describe: text,
  expend: item,
  location: int,
  ...attributes,
}) {
  isActive = false;
  isRed = false;
}
