import { bool, int, items, num, raw, ref, text, texts } from '../columns';
import { record } from '../record';

export const MonsterType = {
  ORDINARY: 1,
  BOSS: 2,
  /** Monster that looks like a player. */
  HUMAN: 5,
} as const;

export class MonsterCfg extends record({
  id: int,
  name: text,
  type: int,
  face: int,
  pst: ref('pst', text),
  pak: ref('pst', text),
  scale: num,
  level: int,
  hp: int,
  skill: ref('Skill', texts),
  immune: bool,
  camp: int,
  ifactive: int,
  asheslast: int,
  hpNum: int,
  drop: items,
  dropItemLast: raw,
}) {}
