import type { ItemCount, LevelCost, Look } from './columns';
import { TableRecord } from './record';

/** What the hero acquires and then advances, level by level: looks, mounts and pets. */
export class Advancing extends TableRecord {
  declare readonly upgradeItems: readonly LevelCost[];
  /** What it costs to acquire. The tables have one column or the other. */
  declare readonly item?: ItemCount;
  declare readonly activation?: ItemCount;

  /** What it costs to reach an advance level. */
  getUpgradeItems(level: number): ItemCount {
    const cost = entryAt(level, this.upgradeItems);
    return cost ? [cost[1], cost[2]] : (this.item ?? this.activation!);
  }
}

/** The entry that holds at an advance level; none while what the hero acquired is unchanged. */
export function entryAt<Entry extends LevelCost | Look>(
  level: number,
  entries: readonly Entry[],
): Entry | undefined {
  return level > 0 ? entries.findLast(([from]) => from <= level) : undefined;
}
