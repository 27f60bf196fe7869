import { int, items, num, pair, raw, text } from '../columns';
import { record } from '../record';

/** States of a privilege card, as numbered in messages. Its reward is claimable once a day. */
export const CardState = { MISSING: 0, CLAIMABLE: 1, CLAIMED: 2 } as const;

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
  state: number = CardState.MISSING;
}
