import { singleton } from '#framework/core/singleton';
import { showGetRewards } from '#framework/modules/popups';
import type { ItemCount } from '#tables/columns';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';

/** Shows what the hero has just got, as a row lists it. */
export const showGoods = (goods: readonly ItemCount[]): void =>
  showGetRewards(singleton(GoodsConfigParse).getItemsByArr(goods));
