import { int, items, raw, ref, text } from '../columns';
import { record } from '../record';

export class SevenTreasuresTowerCfg extends record({
  id: int,
  name: text,
  level: int,
  cardnumbe: int,
  precondition: raw,
  mapId: ref('MapLine'),
  drop: items,
  preview: items,
  rebirth: int,
}) {}
