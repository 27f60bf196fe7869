import type { List } from '#engine/ui/List';
import type { UIComponent } from '#engine/ui/UIComponent';
import { singleton } from '#framework/core/singleton';
import type { ItemCount } from '#tables/columns';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { updateItemSlot } from '#ui/items/itemSlots';

/** Shows the possible rewards of a fight. */
export function showPreview<Slot extends UIComponent>(
  list: List<Slot>,
  preview: readonly ItemCount[],
): void {
  const items = singleton(GoodsConfigParse).getItemsByArr(preview);
  list.itemRenderer = (index, slot) => updateItemSlot(items[index], slot);
  list.count = items.length;
}
