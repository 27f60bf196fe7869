import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import { VIPDB } from '#tables/shop/VIPDB';

/** What the hero's VIP level rests on. */
export class VipProxy {
  /** All that the player has paid. */
  vipExp = 0;
  /** The levels whose gifts are claimed. */
  vipLevelReward: readonly number[] = [];

  /** The lowest level whose gift waits for the hero. */
  get waitingGift(): number | undefined {
    const { vipLevel } = Core.hero!;
    const isWaiting = (id: number) => id <= vipLevel && !this.vipLevelReward.includes(id);
    return singleton(VIPDB).vipList.find(({ id }) => isWaiting(id))?.id;
  }

  getRewardSteak(): boolean {
    return this.waitingGift !== undefined;
  }
}
