import { singleton } from '#framework/core/singleton';
import { showGetRewards } from '#framework/modules/popups';
import type { ItemCount } from '#tables/columns';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';

/** Shows the rewards that the hero has just received, given as pairs of an item's id and count. */
export const showGoods = (goods: readonly ItemCount[]): void =>
  showGetRewards(singleton(GoodsConfigParse).getItemsByArr(goods));
