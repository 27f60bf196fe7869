import { GEMS_MERGED } from '../balance/gems';
import type { GemVO } from './GemVO';

/** Best action for a gem slot, depending on the gems in the bag */
export const GemHint = { NONE: 0, FILL: 1, SWAP: 2, MERGE: 3 } as const;
export type GemHint = (typeof GemHint)[keyof typeof GemHint];

/**
 * Returns the best action for an unlocked gem slot with the fitting gems in the bag. Client and server share this rule.
 */
export function getGemHint(
  set: GemVO | undefined,
  gems: readonly GemVO[],
  highest: number,
): GemHint {
  if (gems.length === 0) return GemHint.NONE;
  if (!set) return GemHint.FILL;
  const { level } = set.cfg;
  if (level >= highest) return GemHint.NONE;
  if (gems.some((gem) => gem.cfg.level > level || gem.zdl > set.zdl)) return GemHint.SWAP;
  return canMerge(level, gems) ? GemHint.MERGE : GemHint.NONE;
}

/**
 * Returns whether two gems of a level can be made available, by merging lower ones if needed. They can then be merged
 * with the gem in the slot.
 */
function canMerge(level: number, gems: readonly GemVO[]): boolean {
  let merged = 0;
  for (let each = 1; each <= level; each++) {
    let count = merged;
    for (const gem of gems) if (gem.cfg.level === each) count += gem.count ?? 0;
    if (each === level) return count >= GEMS_MERGED - 1;
    merged = Math.floor(count / GEMS_MERGED);
  }
  return false;
}
