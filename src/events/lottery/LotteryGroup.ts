import type { EntryDTO2 } from '#framework/net/messages.generated';

/** A ring of prizes that one can draw from. */
export class LotteryGroup {
  /** On the server's clock; nothing until the server has told of the group. */
  endTime: number | undefined;
  rule = '';
  /** In 元宝, for one draw and for ten; 0 where ten can't be drawn. */
  cost = 0;
  cost10 = 0;
  /** What may pay instead. */
  costItem1: EntryDTO2 | undefined;
  costItem10: EntryDTO2 | undefined;
  /** The prizes in the order of the ring. */
  data: readonly EntryDTO2[] = [];
  /** The latest wins, ready to show. */
  history: readonly string[] = [];
  /** The pool. */
  allMoney = 0;
  /** Where the last single draw stops, and how much of the pool it has won. */
  rewardIndex = -1;
  cacheYB = 0;

  constructor(
    readonly groupId: string,
    readonly groupName: string,
  ) {}
}
