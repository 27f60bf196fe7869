import type { RechargeDailyDTO } from '#framework/net/messages.generated';
import { RewardState } from '#tables/event/RewardState';

/** The reward for the first top-up of a day. */
export class EveryChargeModel {
  state: number = RewardState.OPEN;
  /** Without it there is none today. */
  config: RechargeDailyDTO | undefined;

  updateSteak(): boolean {
    return this.state === RewardState.READY;
  }
}
