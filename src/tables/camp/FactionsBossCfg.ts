import { clock, int, items, list, raw, ref, text } from '../columns';
import { record } from '../record';

/** States of a camp's beast, as numbered in messages. */
export const BeastState = { WAITING: 0, OPEN: 2, OVER: 3 } as const;

export class FactionsBossCfg extends record({
  id: int,
  consume: raw,
  bossid: ref('Monster'),
  map: ref('MapLine'),
  rebirth: int,
  bosscd: raw,
  reward: items,
  ascription: items,
  cost: int,
  revivecd: list,
  icon: text,
  bg: text,
  preview: items,
  time: clock,
}) {
  state: number = BeastState.WAITING;
}
