/*
 * Answers request 1951 with a rank list, and tells other code a player's place in one. Both paths
 * pick a measure by list number and pass it to rankPlayers, so a place and the list shown follow
 * the same order.
 */
import type { Game, ServerFeature } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { rankPlayers } from '#server/rules/ranking';
import { ok, refuse } from '#server/rules/refuse';

const SHOWN = 10;
const NO_SUCH_LIST = 1012;

/** What each rank list measures, by its number. */
const measures: Partial<Record<number, (game: Game, player: Player) => number>> = {
  1: (game, player) => game.strength.powerOf(player),
  2: (_, { role }) => role.level,
};

/** The player's place in a rank list; none when it has none. */
export function placeIn(game: Game, player: Player, type: number): number | undefined {
  const measure = measures[type];
  if (!measure) return undefined;
  // The guid in a ranked row is compared with the player's id, so a player without a row gets
  // undefined.
  return rankPlayers(game, (each) => measure(game, each)).find(({ guid }) => guid === player.id)
    ?.rank;
}

export const ranks = (game: Game): ServerFeature => ({
  answers: {
    1951: (player, { type }) => {
      const measure = measures[type] ?? refuse(NO_SUCH_LIST, { type });
      const list = rankPlayers(game, (each) => measure(game, each));
      const selfRank = list.find(({ guid }) => guid === player.id);
      // selfRank was searched in the full list before this cut, so a player in place 14 still
      // learns the own rank.
      return { ...ok, type, ranks: list.slice(0, SHOWN), selfRank };
    },
  },
});
