import type { EntryDTO2 } from '#framework/net/messages.generated';
import { purse } from '#tables/purse';

/** A board on which a die decides how far the hero comes. */
export class CheckerBoardProxy {
  /** What lies on its squares, the first one first. */
  rewards: EntryDTO2[] = [];
  /** What a throw costs. */
  cost: EntryDTO2 | undefined;
  /** In 元宝. */
  resetCost = 0;
  startTime = 0;
  /** 0 when it is over. */
  endTime = 0;
  /** Where the token stands; after a throw, the square to which the die has led, before any move that waits there. */
  position = 0;
  /** What lies on that square. */
  reward: EntryDTO2 | undefined;
  /** What the last throw has brought. */
  rewardsGeted: EntryDTO2[] = [];

  get canPlay(): boolean {
    const { key = '', value = 0 } = this.cost ?? {};
    return purse.canPay([key, value]);
  }

  updateSteak(): boolean {
    return this.rewards.length > 0 && this.canPlay;
  }
}
