import { attributes, int, picture, raw, text, textId, ways } from '../columns';
import { ItemCfg } from '../items/ItemCfg';
import { record } from '../record';

export class PetEquipmentCfg extends record(
  {
    id: textId,
    name: text,
    describe: text,
    equipPart: int,
    partName: text,
    level: int,
    rareLevel: int,
    maxStack: int,
    compose: raw,
    useUrl: text,
    getUrl: ways,
    ...attributes,
    url: picture('i'),
  },
  ItemCfg,
) {}
