import { ScreenId } from '#framework/core/ScreenId';
import { ShopId } from '#tables/shop/ShopId';

const { MYSTERY, MALL, ARENA, CAMP, TREASURES } = ShopId;
/** The shops in the order of their tabs. */
export const shopTabs: readonly number[] = [MYSTERY, MALL, ARENA, CAMP, TREASURES];

/** The way to a shop, for what is sold there. */
export const fromShop = (shop: number): string =>
  `shop:商店:${ScreenId.SHOP}:setTab:${shopTabs.indexOf(shop)}`;
