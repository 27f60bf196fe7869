import type { ChargeBagDTO } from '#framework/net/messages.generated';
import { RewardState } from '#tables/event/RewardState';

/** Rewards for single purchases, by id. */
export class VQSingleChargeModel {
  list: ChargeBagDTO[] = [];

  take(list: ChargeBagDTO[] = []): void {
    this.list = list.sort((one, other) => Number(one.id) - Number(other.id));
  }

  updateSteak(): boolean {
    return this.list.some(({ state }) => state === RewardState.READY);
  }
}
