import type { EntryDTO2, GroupPurchaseDTO } from '#framework/net/messages.generated';
import { Currency } from '#tables/items/Currency';
import { purse } from '#tables/purse';

type Rewards = readonly (EntryDTO2 | null)[];

/** Packs that open with what everybody has paid together, and who has paid most. */
export class GroupPurchaseModel {
  groupPurchase: GroupPurchaseDTO[] = [];
  serverWealth = 0;
  userWealth = 0;
  ranks: EntryDTO2[] = [];
  /** 0 without a place. */
  userRank = 0;
  rankRewards1: Rewards = [];
  rankRewards2: Rewards = [];
  rankRewards3: Rewards = [];
  /** For places 4 to 10. */
  rankRewards4: Rewards = [];
  /** For places 11 to 20. */
  rankRewards5: Rewards = [];
  startTime = 0;
  /** 0 without an event. */
  endTime = 0;

  /** The pack is open, not used up, and the hero can pay it. */
  canBuy({ need, limitNum, buyCount, cost }: GroupPurchaseDTO): boolean {
    return (
      need <= this.serverWealth && buyCount < limitNum && purse.canPay([Currency.DIAMOND, cost])
    );
  }

  updateSteak(): boolean {
    return this.groupPurchase.some((tier) => this.canBuy(tier));
  }
}
