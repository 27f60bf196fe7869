import type { EntryDTO2 } from '#framework/net/messages.generated';

/** State of one lottery: a ring of prizes with its own prices. */
export class LotteryGroup {
  /** End time on the server's clock; undefined until the server has sent it. */
  endTime: number | undefined;
  rule = '';
  /** Price of one draw in diamonds. */
  cost = 0;
  cost10 = 0;
  /** Ticket that pays for a draw instead of diamonds. */
  costItem1: EntryDTO2 | undefined;
  costItem10: EntryDTO2 | undefined;
  /** Prizes in their order on the ring. */
  data: readonly EntryDTO2[] = [];
  /** Texts about the latest prizes that players have won. */
  history: readonly string[] = [];
  /** Number of diamonds in the prize pool. */
  allMoney = 0;
  /** Index of the prize of the last single draw. */
  rewardIndex = -1;
  cacheYB = 0;

  constructor(
    readonly groupId: string,
    readonly groupName: string,
  ) {}
}
