import type { ItemVO } from '#tables/items/ItemVO';
import { GodRuneVO } from '#tables/rune/GodRuneVO';

/** Compares items: pills first, beginning with the weakest; then runes, beginning with the best. */
export function sortFun(one: ItemVO, other: ItemVO): number {
  if (!(one instanceof GodRuneVO)) {
    return other instanceof GodRuneVO ? -1 : one.rareLevel - other.rareLevel;
  }
  if (!(other instanceof GodRuneVO)) return 1;
  return (
    other.rareLevel - one.rareLevel ||
    other.zdl - one.zdl ||
    (one.itemId < other.itemId ? -1 : Number(one.itemId > other.itemId))
  );
}
