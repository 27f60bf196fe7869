import type { GrowthLine } from '#tables/balance/GrowthLine';
import { GEM_PARTS } from '#tables/balance/gems';
import { type GrowthName, growthLines } from '#tables/balance/growth';
import { pieceOf } from '#tables/balance/materials';
import { dayPrice } from '#tables/balance/sales';
import type { ItemCount } from '#tables/columns';

/**
 * Returns the material for a growth line that players of a level earn in the given number of days. If there are several
 * materials, such as gems for each equipment slot, the level chooses one, or else `luck` from 0 to 1.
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

/**
 * Returns the price in an event for the material of some days. `tenths` is the reduced price in tenths of the full one.
 */
export const reducedPrice = (days: number, tenths = 10): number =>
  Math.max(1, Math.round((dayPrice * days * tenths) / 10));
