import { bool, int, ints, items, list, nums, raw, ref, text } from '../columns';
import { record } from '../record';

/** A stage of the main road. */
export class CustomsCfg extends record({
  id: int,
  name: text,
  mapId: ref('MapLine'),
  preMapId: ref('MapLine'),
  preMonster: list,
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
  count = 0;
}
