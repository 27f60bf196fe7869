import type { Game } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { ok } from '#server/rules/refuse';

/** Kinds of calls to the members of a camp. */
export const CallType = { WAR: 1, BOSS: 2 } as const;

interface Call {
  type: number;
  /** Id of the boss, for calls to a shared boss. */
  fubenID?: number;
}

/** Returns the message of a call, which also goes to the caller. */
export const describeCall = ({ role }: Player, { type, fubenID = 0 }: Call) => ({
  ...ok,
  type,
  fubenID,
  originatorName: role.name,
});

const areOfOneCamp = (one: Player, other: Player): boolean => one.role.camp === other.role.camp;

/** Calls all other members of a player's camp. */
export function callCamp({ players }: Game, caller: Player, call: Call): void {
  for (const player of players.online) {
    if (player === caller || !areOfOneCamp(player, caller)) continue;
    player.push(1358, describeCall(caller, call));
  }
}

/** Lets a bot call a player of the same camp. */
export function callAsBot({ players }: Game, player: Player, call: Call): void {
  const caller = players.bots.find((each) => areOfOneCamp(each, player));
  if (caller) player.push(1358, describeCall(caller, call));
}
