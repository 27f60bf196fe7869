import { singleton } from '#framework/core/singleton';
import type { EquVO } from '#tables/equipment/EquVO';
import { EquipProxy } from '../equip/EquipProxy';

/**
 * Returns a test for one pass over the equipment in the bag. It is true for pieces that are no better than the worn
 * one, and for the second and further copies of better ones.
 */
export function isWorthless(): (piece: EquVO) => boolean {
  const seen = new Set<string>();
  return (piece) => {
    const isCopy = seen.has(piece.cfg.id);
    seen.add(piece.cfg.id);
    return isCopy || !singleton(EquipProxy).checkEquipIsBetter(piece);
  };
}
