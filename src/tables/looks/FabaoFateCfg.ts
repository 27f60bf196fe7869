import { attributes, damageShares, int, ints, item, num, ref, text } from '../columns';
import { FateLevel } from '../FateLevel';
import { record } from '../record';

export class FabaoFateCfg extends record(
  {
    id: int,
    fzLv: int,
    group: int,
    name: text,
    fabao: ref('Fabao', ints),
    ...attributes,
    ...damageShares,
    item: item,
    level: int,
    AttributeAddFabao: num,
  },
  FateLevel,
) {}
