import { int, link, ref, text } from '../columns';
import { record } from '../record';

/** A button of one of the icon bars on the main screen. */
export class MenuIconCfg extends record({
  id: int,
  type: int,
  index: int,
  name: text,
  icon: text,
  panel: link,
  submenu: text,
  isshow: int,
  showEff: ref('ani', text),
  effX: int,
  effY: int,
  isred: int,
}) {
  state = 1;
}
