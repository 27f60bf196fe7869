import { cell, clock, int, ints, raw, ref, text } from '../columns';
import { record } from '../record';

export class TribeBattleCfg extends record({
  id: int,
  name: text,
  map: ref('MapLine'),
  npc: ref('Monster'),
  npcPoint: cell,
  bornPoint1: cell,
  bornPoint2: cell,
  bornPoint3: cell,
  startDay1: ints,
  startDay2: ints,
  time: clock,
  lastTime: int,
  cost: int,
  revivecd: int,
  miningIntegral: int,
  battleIntegral: int,
  buffNumber: int,
  buffId: ref('Buff'),
  pkPoint: int,
  failBuff: raw,
}) {}
