import { int, num, picture, ref, text } from '../columns';
import { record } from '../record';

export class MallGoodsCfg extends record({
  id: int,
  shopType: int,
  itemId: ref('goods', text),
  name: text,
  num: int,
  url: picture('i'),
  rareLevel: int,
  vipLevel: int,
  transmigrationLevel: int,
  moneyType: int,
  moneyNum: int,
  discount: num,
  limitType: int,
  limitNum: int,
}) {}
