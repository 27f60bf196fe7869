import { int, items, picture, raw, ref, texts } from '../columns';
import { record } from '../record';

/** Everybody begins with this one, which is easy and which nobody else sees. */
export const FIRST_MULTI_BOSS = 20000;
/** The skill of those who stand by the hero there. */
export const COMPANION_SKILL = '10101';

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
