import type { EntryDTO2 } from '#framework/net/messages.generated';
import { purse } from '#tables/purse';

/** State of the board game, in which a die moves the hero's token. */
export class CheckerBoardProxy {
  /** Rewards by square of the board. */
  rewards: EntryDTO2[] = [];
  /** Price of a throw of the die. */
  cost: EntryDTO2 | undefined;
  /** Price in diamonds for a reset of the board. */
  resetCost = 0;
  startTime = 0;
  /** End time of the event; 0 when it is over. */
  endTime = 0;
  /** Number of the token's square. After a throw, this is the square that the die gives, before any additional move. */
  position = 0;
  /** Reward on the square at `position`. */
  reward: EntryDTO2 | undefined;
  /** Rewards that the last throw of the die has given. */
  rewardsGeted: EntryDTO2[] = [];

  get canPlay(): boolean {
    const { key = '', value = 0 } = this.cost ?? {};
    return purse.canPay([key, value]);
  }

  updateSteak(): boolean {
    return this.rewards.length > 0 && this.canPlay;
  }
}
