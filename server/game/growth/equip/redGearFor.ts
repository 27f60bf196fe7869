import type { Game } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { gearId, gearParts, partsInNeed } from '#tables/balance/gear';
import type { ItemCount } from '#tables/columns';
import { wornPiece } from './equipment';

/** Returns gear of the highest rarity that the hero can wear, for the slots with the weakest gear. */
export function redGearFor(game: Game, player: Player, count: number): ItemCount[] {
  const { level } = player.role;
  const parts = partsInNeed(
    level,
    (part) => wornPiece(game, player, part)?.[gearParts[part - 1]!] ?? 0,
  );
  return Array.from({ length: count }, (_, index) => [
    gearId(parts[index % parts.length]!, level, 6),
    1,
  ]);
}
