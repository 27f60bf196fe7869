import { Core } from '#framework/core/Core';
import type { ItemCount } from './columns';

/** All that the hero can pay with: money, points and goods. */
export const purse = {
  /** How many lie in the bags, which answer for it. */
  goods(_id: string): number {
    return 0;
  },

  count(id: string | number): number {
    return Core.hero?.moneyMaps?.[id]?.count ?? purse.goods(String(id));
  },

  /** `canPay(['10201', 500])`, or several costs at once. What costs nothing can always be paid. */
  canPay(...price: readonly ItemCount[]): boolean {
    return price.every(([id, count]) => !id || purse.count(id) >= count);
  },
};
