import { int, items, lists, nums, text } from '../columns';
import { record } from '../record';

export class FirstChargeCfg extends record({
  id: int,
  item: items,
  rebate: lists,
  type: int,
  uri: text,
  pos: nums,
  closeType: int,
  closeValue: int,
}) {}
