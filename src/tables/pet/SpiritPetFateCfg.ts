import { attributes, damageShares, int, ints, item, num, ref, text } from '../columns';
import { record } from '../record';

export class SpiritPetFateCfg extends record({
  id: int,
  fzLv: int,
  group: int,
  name: text,
  fabao: ref('SpiritPetChange', ints),
  ...attributes,
  ...damageShares,
  item: item,
  level: int,
  AttributeAddPet: num,
}) {}
