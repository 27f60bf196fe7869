import { singleton } from '#framework/core/singleton';
import { showGetRewards } from '#framework/modules/popups';
import type { ItemCount } from '#tables/columns';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';

/** Shows new items, given as the pairs of a table row. */
export const showGoods = (goods: readonly ItemCount[]): void =>
  showGetRewards(singleton(GoodsConfigParse).getItemsByArr(goods));
