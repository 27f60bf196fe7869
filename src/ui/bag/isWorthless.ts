import { singleton } from '#framework/core/singleton';
import type { EquVO } from '#tables/equipment/EquVO';
import { EquipProxy } from '../equip/EquipProxy';

/**
 * Returns a function that is called once for each piece of equipment in the bag. It returns whether the hero can do
 * without this piece, because the worn one is at least as good or because the bag contains another copy.
 */
export function isWorthless(): (piece: EquVO) => boolean {
  const seen = new Set<string>();
  return (piece) => {
    const isCopy = seen.has(piece.cfg.id);
    seen.add(piece.cfg.id);
    return isCopy || !singleton(EquipProxy).checkEquipIsBetter(piece);
  };
}
