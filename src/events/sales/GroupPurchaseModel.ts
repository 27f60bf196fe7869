import type { EntryDTO2, GroupPurchaseDTO } from '#framework/net/messages.generated';
import { Currency } from '#tables/items/Currency';
import { purse } from '#tables/purse';

type Rewards = readonly (EntryDTO2 | null)[];

/** State of the group purchase: packs, and the players who have paid most. */
export class GroupPurchaseModel {
  groupPurchase: GroupPurchaseDTO[] = [];
  serverWealth = 0;
  userWealth = 0;
  ranks: EntryDTO2[] = [];
  /** The hero's own place in the ranking; 0 without one. */
  userRank = 0;
  rankRewards1: Rewards = [];
  rankRewards2: Rewards = [];
  rankRewards3: Rewards = [];
  /** Rewards for places 4 to 10 in the ranking. */
  rankRewards4: Rewards = [];
  /** Rewards for places 11 to 20 in the ranking. */
  rankRewards5: Rewards = [];
  startTime = 0;
  /** End time of the event; 0 without one. */
  endTime = 0;

  /** Returns whether the hero can buy a pack: it is unlocked and affordable, and the hero has not reached its limit. */
  canBuy({ need, limitNum, buyCount, cost }: GroupPurchaseDTO): boolean {
    return (
      need <= this.serverWealth && buyCount < limitNum && purse.canPay([Currency.DIAMOND, cost])
    );
  }

  updateSteak(): boolean {
    return this.groupPurchase.some((tier) => this.canBuy(tier));
  }
}
