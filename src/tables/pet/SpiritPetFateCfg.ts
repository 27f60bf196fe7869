import { attributes, damageShares, int, ints, item, num, text } from '../columns';
import { FateLevel } from '../FateLevel';
import { record } from '../record';

export class SpiritPetFateCfg extends record(
  {
    id: int,
    fzLv: int,
    group: int,
    name: text,
    /** Ids of spirit kinds, each of which has several rows. */
    fabao: ints,
    ...attributes,
    ...damageShares,
    item: item,
    level: int,
    AttributeAddPet: num,
  },
  FateLevel,
) {}
