import { ScreenId } from '#framework/core/ScreenId';
import { ShopId } from '#tables/shop/ShopId';

const { MYSTERY, MALL, ARENA, CAMP, TREASURES } = ShopId;
/** Shops in the order of their tabs. */
export const shopTabs: readonly number[] = [MYSTERY, MALL, ARENA, CAMP, TREASURES];

/** Returns the link to a shop, for items that are sold there. */
export const fromShop = (shop: number): string =>
  `shop:商店:${ScreenId.SHOP}:setTab:${shopTabs.indexOf(shop)}`;
