import { int, link, text } from '../columns';
import { record } from '../record';

export class MenuIconCfg extends record({
  id: int,
  type: int,
  index: int,
  name: text,
  icon: text,
  panel: link,
  submenu: text,
  isshow: int,
  showEff: text,
  effX: int,
  effY: int,
  isred: int,
}) {}
