/** What the hero's VIP level rests on. */
export class VipProxy {
  /** All that the player has paid. */
  vipExp = 0;
  /** The levels whose gifts are claimed. */
  vipLevelReward: readonly number[] = [];
}
