import type { Game } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { ok } from '#server/rules/refuse';
import type { MultiplayerCfg } from '#tables/boss/MultiplayerCfg';

export const CALL_TO_BOSS = 2;

/** What the members of a camp hear when one of them calls, also the caller itself. */
export const describeCall = ({ role }: Player, { id }: MultiplayerCfg) => ({
  ...ok,
  type: CALL_TO_BOSS,
  fubenID: id,
  originatorName: role.name,
});

const areOfOneCamp = (one: Player, other: Player): boolean => one.role.camp === other.role.camp;

/** A player calls all others of its camp. */
export function callCamp({ players }: Game, caller: Player, boss: MultiplayerCfg): void {
  for (const player of players.online) {
    if (player === caller || !areOfOneCamp(player, caller)) continue;
    player.push(1358, describeCall(caller, boss));
  }
}

/** Somebody who lives here calls a player of the same camp. */
export function callAsNeighbour({ players }: Game, player: Player, boss: MultiplayerCfg): void {
  const caller = players.all.find((each) => each.isNeighbour && areOfOneCamp(each, player));
  if (caller) player.push(1358, describeCall(caller, boss));
}
