import { int, raw, ref, text } from '../columns';
import { record } from '../record';

export class SanQianCfg extends record({
  id: int,
  level: int,
  map: ref('MapLine'),
  win: int,
  fail: int,
  time: text,
  mateNumber: int,
  combatPower: raw,
  growthTime: raw,
  pullTime1: raw,
  pullTime2: raw,
  settlement: raw,
  receiveTime: raw,
  doubleConsume: int,
  coordinates1: raw,
  coordinates2: raw,
}) {}
