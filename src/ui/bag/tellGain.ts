import { singleton } from '#framework/core/singleton';
import { showItemTips } from '#tables/items/showItemTips';
import { DropItemHelper } from '#world/drops/DropItemHelper';
import { isViewCovered } from '#world/overlayQueue';

/**
 * Announces an item that has reached the bag. Loot that the hero picks up by itself is not announced while a screen
 * covers the fight.
 */
export function tellGain(itemId: string, count: number): void {
  if (singleton(DropItemHelper).isLoot(itemId) && isViewCovered()) return;
  showItemTips({ itemId, count });
}
