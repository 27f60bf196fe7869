import { Core } from '#framework/core/Core';
import type { ItemCount } from './columns';

/** Everything that the hero can pay with: money, points and items. */
export const purse = {
  /** Returns the number of an item in the bags. The feature for bags replaces this function. */
  goods(_id: string): number {
    return 0;
  },

  count(id: string | number): number {
    return Core.hero?.moneyMaps?.[id]?.count ?? purse.goods(String(id));
  },

  /**
   * Returns whether the hero can pay one or several prices, such as `canPay(['10201', 500])`. A price of 0 can always
   * be paid.
   */
  canPay(...price: readonly ItemCount[]): boolean {
    return price.every(([id, count]) => !id || purse.count(id) >= count);
  },
};
