import { attributes, bool, int, picture, raw, text, textId, ways } from '../columns';
import { ItemCfg } from '../items/ItemCfg';
import { record } from '../record';

export class ArtifactCfg extends record(
  {
    id: textId,
    name: text,
    describe: text,
    equipType: int,
    equipPart: int,
    rareLevel: int,
    level: int,
    getUrl: ways,
    ...attributes,
    drop: raw,
    url: picture('i'),
    dropUrl: picture('i/m'),
    groundEffects: text,
    dropDisplay: bool,
    order: int,
  },
  ItemCfg,
) {}
