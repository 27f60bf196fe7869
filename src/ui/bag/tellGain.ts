import { singleton } from '#framework/core/singleton';
import { showItemTips } from '#tables/items/showItemTips';
import { DropItemHelper } from '#world/drops/DropItemHelper';
import { isViewCovered } from '#world/turns';

/** Tells what has reached the bag, but for what the hero picks up while its player is busy with something else. */
export function tellGain(itemId: string, count: number): void {
  if (singleton(DropItemHelper).isPickingUp && isViewCovered()) return;
  showItemTips({ itemId, count });
}
