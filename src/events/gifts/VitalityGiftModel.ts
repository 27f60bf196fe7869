import type { EntryDTO2 } from '#framework/net/messages.generated';

/** State of the offer whose price falls the more goals the player reaches on the day. */
export class VitalityGiftModel {
  /** End time of the offer; 0 without one. */
  endTime = 0;
  /** Ids of the bought offers. */
  rewardList: readonly number[] = [];
  actId = 0;
  activity = 0;
  /** Price of the offer in diamonds before any reduction. */
  cost = 0;
  tip = '';
  reward: readonly (EntryDTO2 | null)[] = [];
}
