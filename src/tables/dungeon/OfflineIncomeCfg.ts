import { bool, int, num, raw, text } from '../columns';
import { record } from '../record';

export class OfflineIncomeCfg extends record({
  id: int,
  exp: num,
  coin: num,
  equipNum: raw,
  equipType: raw,
  noShow: bool,
  name: text,
}) {}
