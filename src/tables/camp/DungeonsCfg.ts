import { int, ints, items, raw, ref, text } from '../columns';
import { record } from '../record';

export class DungeonsCfg extends record({
  id: int,
  name: text,
  mapId: ref('MapLine'),
  bossId: ref('Monster'),
  icon: text,
  background: text,
  completeEventId: int,
  completeEventConfig: ints,
  itemOrder: items,
  damageRewards: raw,
  KillRewards: raw,
}) {
  curHp = 100;
  maxHp = 100;
  state = 0;
  ranks: any[] = [];
}
