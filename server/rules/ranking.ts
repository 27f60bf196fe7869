import type { RankDTO } from '#framework/net/messages.generated';
import type { Game } from '#server/Game';
import type { Player } from './Player';

/**
 * Ranks all players with a value above 0, the highest first. Of equal players, the one who joined the game first comes
 * first.
 */
export function rankPlayers(game: Game, valueOf: (player: Player) => number): RankDTO[] {
  return game.players.all
    .map((player) => ({ player, val: valueOf(player) }))
    .filter(({ val }) => val > 0)
    .sort((one, other) => other.val - one.val || one.player.id - other.player.id)
    .map(({ player, val }, index) => toRank(game, player, index + 1, val));
}

/** Returns a player's entry in a ranking. */
export function toRank(game: Game, player: Player, rank: number, val: number): RankDTO {
  const { id: guid, name, gender: sex, camp: tribeId, curMountID: mountId, ...role } = player.role;
  return {
    ...role,
    guid,
    name,
    sex,
    tribeId,
    mountId,
    rank,
    val,
    zhanli: game.strength.powerOf(player),
  };
}
