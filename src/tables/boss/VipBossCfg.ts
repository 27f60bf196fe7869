import { int, items, raw, ref, text } from '../columns';
import { record } from '../record';

export class VipBossCfg extends record({
  id: int,
  bossid: ref('Monster'),
  map: ref('MapLine'),
  vipLevel: int,
  shield: raw,
  blood: raw,
  icon: text,
  bg: text,
  preview: items,
}) {}
