import type { ItemCount, LevelCost, Look } from './columns';
import { TableRecord } from './record';

/** Base class of things that the hero acquires and then advances level by level: outfits, skins, mounts and pets. */
export class Advancing extends TableRecord {
  declare readonly upgradeItems: readonly LevelCost[];
  /** Price of acquiring the outfit, mount or pet. Some tables have this column, others `activation`. */
  declare readonly item?: ItemCount;
  declare readonly activation?: ItemCount;

  /**
   * Returns the price of reaching an advance level. For level 0, returns the price of acquiring the outfit, mount or
   * pet.
   */
  getUpgradeItems(level: number): ItemCount {
    const cost = entryAt(level, this.upgradeItems);
    return cost ? [cost[1], cost[2]] : (this.item ?? this.activation!);
  }
}

/**
 * Returns the price or picture for an advance level. Each entry of the list applies from its own level on. Returns
 * undefined below the first one.
 */
export function entryAt<Entry extends LevelCost | Look>(
  level: number,
  entries: readonly Entry[],
): Entry | undefined {
  return level > 0 ? entries.findLast(([from]) => from <= level) : undefined;
}
