import { cell, int, items, raw, ref, text } from '../columns';
import { record } from '../record';

export class TowerCfg extends record({
  id: int,
  name: text,
  level: int,
  rebirth: int,
  precondition: raw,
  mapId: ref('MapLine'),
  drop: items,
  specialdrop: items,
  branch: int,
  monster: raw,
  roadmonster: raw,
  cardnumbe: int,
  zuobiaoX: int,
  zuobiaoY: int,
  bornPoint1: cell,
}) {}
