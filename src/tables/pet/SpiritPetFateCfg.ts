import { attributes, int, ints, item, num, ref, text } from '../columns';
import { record } from '../record';

export class SpiritPetFateCfg extends record({
  id: int,
  fzLv: int,
  group: int,
  name: text,
  fabao: ref('SpiritPetChange', ints),
  ...attributes,
  critAdd: num,
  critReduce: num,
  harmAdd: num,
  harmReduce: num,
  item: item,
  level: int,
  AttributeAddPet: num,
}) {}
