import { attributes, bool, int, raw, text, textId, ways } from '../columns';
import { ItemCfg } from '../items/ItemCfg';
import { record } from '../record';

export class EquipmentCfg extends record(
  {
    id: textId,
    name: text,
    describe: text,
    equipType: int,
    equipPart: int,
    job: int,
    rareLevel: int,
    level: int,
    transmigration: int,
    getUrl: ways,
    ...attributes,
    drop: raw,
    url: text,
    dropUrl: text,
    groundEffects: text,
    dropDisplay: bool,
    order: int,
  },
  ItemCfg,
) {}
