import { attributes, int, picture, text, textId, ways } from '../columns';
import { ItemCfg } from '../items/ItemCfg';
import { record } from '../record';

export class GemCfg extends record(
  {
    id: textId,
    name: text,
    describe: text,
    url: picture('i'),
    equipPart: int,
    level: int,
    rareLevel: int,
    maxStack: int,
    useUrl: text,
    getUrl: ways,
    ...attributes,
    transmigration: int,
    vip: int,
  },
  ItemCfg,
) {}
