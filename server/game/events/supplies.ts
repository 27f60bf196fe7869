import type { GrowthLine } from '#tables/balance/GrowthLine';
import { GEM_PARTS } from '#tables/balance/gems';
import { type GrowthName, growthLines } from '#tables/balance/growth';
import { pieceOf } from '#tables/balance/materials';
import { dayPrice } from '#tables/balance/sales';
import type { ItemCount } from '#tables/columns';

/**
 * Returns as much of a growth line's material as the given days of play yield at a level. If a line has several
 * materials, such as gems for each equipment slot, the level determines which one, unless `luck` is given.
 */
export function suppliesOf(
  name: GrowthName,
  level: number,
  days: number,
  luck = (level % GEM_PARTS) / GEM_PARTS,
): ItemCount {
  const line: GrowthLine = growthLines[name];
  return [pieceOf(line, level, luck), Math.max(1, Math.round(days * line.supply(level)))];
}

/** Returns the price of some days of supplies in an event. `tenths` is the reduced price in tenths of the full one. */
export const reducedPrice = (days: number, tenths = 10): number =>
  Math.max(1, Math.round((dayPrice * days * tenths) / 10));
