import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import { VIPDB } from '#tables/shop/VIPDB';

/** State of the hero's VIP level. */
export class VipProxy {
  /** Total of the player's payments, which decides the VIP level. */
  vipExp = 0;
  /** VIP levels whose gifts are claimed. */
  vipLevelReward: readonly number[] = [];

  /** Lowest VIP level that the hero has reached and whose gift is unclaimed. */
  get waitingGift(): number | undefined {
    const { vipLevel } = Core.hero!;
    const isWaiting = (id: number) => id <= vipLevel && !this.vipLevelReward.includes(id);
    return singleton(VIPDB).vipList.find(({ id }) => isWaiting(id))?.id;
  }

  getRewardSteak(): boolean {
    return this.waitingGift !== undefined;
  }
}
