import { int, picture, text, textId, texts, ways } from '../columns';
import { ItemCfg } from '../items/ItemCfg';
import { record } from '../record';

export class GodRuneCfg extends record(
  {
    id: textId,
    name: text,
    describe: text,
    equipPart: int,
    partName: text,
    level: int,
    rareLevel: int,
    devourExp: int,
    compose: texts,
    url: picture('i'),
    useUrl: text,
    getUrl: ways,
  },
  ItemCfg,
) {}
