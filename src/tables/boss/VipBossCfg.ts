import { int, items, picture, raw, ref, text } from '../columns';
import { record } from '../record';

export class VipBossCfg extends record({
  id: int,
  bossid: ref('Monster'),
  map: ref('MapLine'),
  vipLevel: int,
  shield: raw,
  blood: raw,
  icon: picture('p/boss'),
  bg: text,
  preview: items,
}) {}
