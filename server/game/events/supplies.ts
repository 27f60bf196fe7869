import { type GrowthLine, type GrowthName, growthLines, pieceOf } from '#tables/balance/growth';
import type { ItemCount } from '#tables/columns';

/** As much of a line's material as so many days of play bring at a level. */
export function suppliesOf(name: GrowthName, level: number, days: number, luck = 0): ItemCount {
  const line: GrowthLine = growthLines[name];
  return [pieceOf(line, level, luck), Math.max(1, Math.round(days * line.supply(level)))];
}
