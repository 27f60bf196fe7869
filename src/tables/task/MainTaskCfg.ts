import { bool, int, ints, items, link, raw, ref, text } from '../columns';
import { record } from '../record';

export class MainTaskCfg extends record({
  id: int,
  name: text,
  id2: int,
  name2: text,
  bossType: bool,
  mapid: ref('MapLine'),
  coordinate: raw,
  needLevel: int,
  nextTask: ref('MainTask'),
  autoAccept: bool,
  autoAction: bool,
  autoFinish: bool,
  completeEventId: int,
  completeEventConfig: ints,
  linkPanel: link,
  exp: int,
  coin: int,
  itemOrder: items,
  needId2: int,
}) {}
