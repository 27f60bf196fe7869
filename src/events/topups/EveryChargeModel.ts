import type { RechargeDailyDTO } from '#framework/net/messages.generated';
import { RewardState } from '#tables/event/RewardState';

/** State of the reward for the first top-up of the day. */
export class EveryChargeModel {
  state: number = RewardState.OPEN;
  /** The reward; undefined if there is none today. */
  config: RechargeDailyDTO | undefined;

  updateSteak(): boolean {
    return this.state === RewardState.READY;
  }
}
