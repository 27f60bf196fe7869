import type { Game } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { gearId, gearParts, partsInNeed } from '#tables/balance/gear';
import type { ItemCount } from '#tables/columns';
import { wornPiece } from './equipment';

/** Returns the rarest pieces that the hero can wear, for its weakest parts. */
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
