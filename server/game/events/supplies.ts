import type { GrowthLine } from '#tables/balance/GrowthLine';
import { GEM_PARTS } from '#tables/balance/gems';
import { type GrowthName, growthLines } from '#tables/balance/growth';
import { pieceOf } from '#tables/balance/materials';
import { dayPrice } from '#tables/balance/sales';
import type { ItemCount } from '#tables/columns';

/**
 * As much of a line's material as so many days of play bring at a level. Where there are several, such as gems for each
 * part, later days bring another one: nobody has a use for dozens of the same.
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

/** What so many days' supplies cost in an event that takes so many tenths of the price. */
export const reducedPrice = (days: number, tenths = 10): number =>
  Math.max(1, Math.round((dayPrice * days * tenths) / 10));
