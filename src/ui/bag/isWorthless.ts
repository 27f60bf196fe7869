import { singleton } from '#framework/core/singleton';
import type { EquVO } from '#tables/equipment/EquVO';
import { EquipProxy } from '../equip/EquipProxy';

/**
 * A test for one walk through the gear in the bag: true for what is no better than the piece worn, and for the second
 * and further copies of what is.
 */
export function isWorthless(): (piece: EquVO) => boolean {
  const seen = new Set<string>();
  return (piece) => {
    const isCopy = seen.has(piece.cfg.id);
    seen.add(piece.cfg.id);
    return isCopy || !singleton(EquipProxy).checkEquipIsBetter(piece);
  };
}
