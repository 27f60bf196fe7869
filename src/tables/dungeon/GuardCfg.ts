import { bool, int, items, raw, ref, text } from '../columns';
import { record } from '../record';

export class GuardCfg extends record({
  id: int,
  name: text,
  map: ref('MapLine'),
  npc: int,
  bg: text,
  reward: items,
  max: int,
  buffCd: int,
  cost: int,
  revivecd: int,
  brushcd: int,
  diebrush: bool,
  jumpCondition: raw,
  checkPoint: raw,
  mapTime: int,
  robotTime: raw,
  robotPower: raw,
}) {}
