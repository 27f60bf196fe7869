import { int, item, items, lists, raw } from '../columns';
import { record } from '../record';

export class MarryCfg extends record({
  id: int,
  expend1: items,
  expend2: int,
  reward: lists,
  divorce: int,
  divorceCd: raw,
  intimacyCost: item,
  houseCost: item,
}) {}
