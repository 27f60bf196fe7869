import { int, items, num, raw, text } from '../columns';
import { record } from '../record';

export class AdventureCfg extends record({
  id: int,
  name: text,
  pretype: int,
  map: int,
  reward: items,
  /** Price: kind of money and amount, separated by a colon. Kind 1 is coins. */
  cost: text,
  price: text,
  problem: text,
  answer1: text,
  questionReply1: text,
  reward1: raw,
  answer2: text,
  questionReply2: text,
  reward2: raw,
  question: text,
  weight: int,
  discount: num,
}) {}
