import { bool, int, ints, list, picture, text } from '../columns';
import { record } from '../record';

/** What unlocks a screen, a tab of one or a single button. */
export class FunctionOpenCfg extends record({
  id: int,
  functionId: list,
  panelId: ints,
  name: text,
  limit: int,
  value: int,
  close: int,
  appearType: int,
  btnIcon: picture('p/main'),
  hotLoading: bool,
}) {
  state = 0;
  /** Whether the feature is unlocked; absent until the rule has been looked at. */
  isOpen?: boolean;
}
