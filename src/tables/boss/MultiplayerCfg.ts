import { int, items, picture, raw, ref, texts } from '../columns';
import { record } from '../record';

export class MultiplayerCfg extends record({
  id: int,
  bossid: ref('Monster'),
  map: ref('MapLine'),
  rebirth: int,
  level: int,
  shield: raw,
  blood: raw,
  bosscd: int,
  reward: items,
  camp: items,
  ascription: items,
  cost: int,
  revivecd: texts,
  url: picture('p/boss'),
  preview: items,
}) {}
