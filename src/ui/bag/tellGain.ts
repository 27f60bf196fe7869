import { singleton } from '#framework/core/singleton';
import { showItemTips } from '#tables/items/showItemTips';
import { DropItemHelper } from '#world/drops/DropItemHelper';
import { isViewCovered } from '#world/overlayQueue';

/** Announces an item that has reached the bag, except loot that the hero picks up while the player uses a page. */
export function tellGain(itemId: string, count: number): void {
  if (singleton(DropItemHelper).isPickingUp && isViewCovered()) return;
  showItemTips({ itemId, count });
}
