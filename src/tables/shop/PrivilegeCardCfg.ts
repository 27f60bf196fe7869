import { int, items, num, pair, raw, text } from '../columns';
import { record } from '../record';

export class PrivilegeCardCfg extends record({
  id: int,
  max: text,
  rmb: int,
  explain: text,
  bg: text,
  reward: items,
  mail: pair,
  line: raw,
  dailyGoals: raw,
  signin: num,
  online: num,
}) {
  /** 1 while the card is claimable. */
  state = 0;
}
