import { int, items, picture, raw, ref, texts } from '../columns';
import { record } from '../record';

/** Id of the first shared boss. It is easy, and each hero fights it alone. */
export const FIRST_MULTI_BOSS = 20000;
/** Skill of the two companions that help the hero against the first shared boss */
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
