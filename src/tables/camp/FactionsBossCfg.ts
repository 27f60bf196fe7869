import { clock, int, items, list, raw, ref, text } from '../columns';
import { record } from '../record';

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
  state = 0;
}
