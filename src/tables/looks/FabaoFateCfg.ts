import { attributes, int, ints, item, num, ref, text } from '../columns';
import { record } from '../record';

export class FabaoFateCfg extends record({
  id: int,
  fzLv: int,
  group: int,
  name: text,
  fabao: ref('Fabao', ints),
  ...attributes,
  critAdd: num,
  critReduce: num,
  harmAdd: num,
  harmReduce: num,
  item: item,
  level: int,
  AttributeAddFabao: num,
}) {}
