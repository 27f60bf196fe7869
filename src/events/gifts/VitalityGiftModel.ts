import type { EntryDTO2 } from '#framework/net/messages.generated';

/** A gift that costs less, the more the player has done today. */
export class VitalityGiftModel {
  /** 0 without an offer. */
  endTime = 0;
  /** The offers that have been bought. */
  rewardList: readonly number[] = [];
  actId = 0;
  activity = 0;
  /** Its full price, in 元宝. */
  cost = 0;
  tip = '';
  reward: readonly (EntryDTO2 | null)[] = [];
}
