import { EquipDB } from '#tables/equipment/EquipDB';
import type { EquipmentMasterCfg } from '#tables/equipment/EquipmentMasterCfg';
import type { Game } from '../../Game';

/** The types of `EquipmentMaster`. */
export const Mastery = { STRENGTHEN: 1, STARS: 2, GEMS: 3, GOD_EQUIPMENT: 5 } as const;

/** The tier of a mastery that a hero has whose parts have all come to a level: its row, with what it gives. */
export function masteryAt(
  game: Game,
  type: (typeof Mastery)[keyof typeof Mastery],
  levels: readonly number[],
): EquipmentMasterCfg | undefined {
  const lowest = Math.min(...levels);
  const tiers = Object.values(game.index(EquipDB).equipMasterData[type] ?? {});
  return tiers.findLast((row) => row!.level <= lowest);
}
