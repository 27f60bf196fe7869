import type { Game } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { ok } from '#server/rules/refuse';

/** To what members call their camp. */
export const CallType = { WAR: 1, BOSS: 2 } as const;

interface Call {
  type: number;
  /** Which of the bosses. */
  fubenID?: number;
}

/** What the members of a camp hear when one of them calls, also the caller itself. */
export const describeCall = ({ role }: Player, { type, fubenID = 0 }: Call) => ({
  ...ok,
  type,
  fubenID,
  originatorName: role.name,
});

const areOfOneCamp = (one: Player, other: Player): boolean => one.role.camp === other.role.camp;

/** A player calls all others of its camp. */
export function callCamp({ players }: Game, caller: Player, call: Call): void {
  for (const player of players.online) {
    if (player === caller || !areOfOneCamp(player, caller)) continue;
    player.push(1358, describeCall(caller, call));
  }
}

/** Somebody who lives here calls a player of the same camp. */
export function callAsBot({ players }: Game, player: Player, call: Call): void {
  const caller = players.bots.find((each) => areOfOneCamp(each, player));
  if (caller) player.push(1358, describeCall(caller, call));
}
