import { bool, int, ints, list, picture, text } from '../columns';
import { record } from '../record';

/** Condition that unlocks a screen, a tab or a single button. */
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
  /** Whether the feature is unlocked. Undefined until the condition has been checked. */
  isOpen?: boolean;
}
