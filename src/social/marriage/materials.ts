import type { Loader } from '#engine/ui/Loader';
import type { UITextField } from '#engine/ui/UITextField';
import { singleton } from '#framework/core/singleton';
import { showItemWay } from '#framework/modules/popups';
import type { ItemCount } from '#tables/columns';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { purse } from '#tables/purse';
import { BagProxy } from '#ui/bag/BagProxy';

/** Colours for the number of owned materials: enough for the price, or too few. */
export interface Inks {
  enough: number;
  short: number;
}

export const inks: Inks = { enough: 0x491012, short: 0xcb3521 };

export function showMaterial(
  price: ItemCount,
  label: UITextField,
  icon: Loader,
  { enough, short } = inks,
): void {
  singleton(BagProxy).updateItemCost(price[0], price[1], label, icon);
  label.color = purse.canPay(price) ? enough : short;
}

/** Shows where to get a material. */
export function showWayTo([id]: ItemCount): void {
  const row = singleton(GoodsConfigParse).getDaojuConfigByID(id);
  if (row) showItemWay(row);
}

/** Uses one or all pieces of a material. If the hero has none, shows where to get it. */
export function usePieces(material: ItemCount, isAll: boolean, use: (count: number) => void): void {
  const owned = purse.count(material[0]);
  if (owned > 0) use(isAll ? owned : 1);
  else showWayTo(material);
}
