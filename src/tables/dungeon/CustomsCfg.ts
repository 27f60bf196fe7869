import { bool, int, ints, items, nums, pairs, raw, ref, text } from '../columns';
import type { ItemVO } from '../items/ItemVO';
import { record } from '../record';

/** A stage. The hero clears it by beating its boss. */
export class CustomsCfg extends record({
  id: int,
  name: text,
  mapId: ref('MapLine'),
  preMapId: ref('MapLine'),
  preMonster: pairs,
  completeEventId: int,
  completeEventConfig: ints,
  itemOrder: items,
  rewards: raw,
  type: int,
  uri: text,
  pos: nums,
  previewName: text,
  previewText: text,
  nextMapId: ref('MapLine'),
  playId: int,
  conversationId: int,
  playUrl: text,
  ultHint: bool,
}) {
  /** Number of monster waves before the stage's boss that the hero has cleared */
  count = 0;
  /** 1 if this is the last stage and the hero has won it. */
  state = 0;
  /** The column `itemOrder` as items, created when they are first shown */
  rewards_1?: (ItemVO | undefined)[];
}
