import type { Game } from '#server/Game';
import { EquipDB } from '#tables/equipment/EquipDB';
import type { EquipmentMasterCfg } from '#tables/equipment/EquipmentMasterCfg';
import type { MasteryType } from '#tables/equipment/MasteryType';

/**
 * Returns the table row of a mastery, which is a bonus for upgrading all equipment slots. The lowest level among all
 * slots determines the row.
 */
export function masteryAt(
  game: Game,
  type: (typeof MasteryType)[keyof typeof MasteryType],
  levels: readonly number[],
): EquipmentMasterCfg | undefined {
  const lowest = Math.min(...levels);
  const tiers = Object.values(game.index(EquipDB).equipMasterData[type] ?? {});
  return tiers.findLast((row) => row!.level <= lowest);
}
