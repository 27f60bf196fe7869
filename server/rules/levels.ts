import { clamp } from '#framework/values/numbers';
import type { Game } from '#server/Game';
import { RoleDB } from '#tables/role/RoleDB';
import type { Player } from './Player';
import { refuse } from './refuse';

const Refusal = { LEVEL: 1000, VIP_LEVEL: 1010, REBIRTH: 1031 } as const;

export function requireLevel(player: Player, level: number, rebirth = 0): void {
  if (player.role.level < level) refuse(Refusal.LEVEL);
  if (player.rebirth < rebirth) refuse(Refusal.REBIRTH);
}

export function requireVip({ role }: Player, level: number): void {
  if (role.vipLevel < level) refuse(Refusal.VIP_LEVEL);
}

/** Compares players by how close their level is to the given one, the closest first. */
export const nearestInLevel =
  (level: number) =>
  ({ role: one }: Player, { role: other }: Player): number =>
    Math.abs(one.level - level) - Math.abs(other.level - level);

/** Adds experience, and raises the level when there is enough. At the highest level, experience only accumulates. */
export function addExperience(
  game: Game,
  player: Player,
  experience: number,
  isPickUp = false,
): void {
  const { role } = player;
  const roles = game.index(RoleDB);
  const before = role.level;
  role.exp += experience;
  for (;;) {
    const needed = roles.getExpByJobAndLevel(role.job, role.level);
    if (role.exp < needed || role.level >= roles.roleMaxLevel) break;
    role.exp -= needed;
    role.level++;
  }
  player.push(1011, { exp: role.exp, level: role.level, isPickUp });
  if (role.level > before) announceLevel(game, player);
}

/** Sets the level for a developer command, limited to existing levels. */
export function setLevel(game: Game, player: Player, level: number): void {
  const { role } = player;
  role.level = clamp(Math.trunc(level) || 1, 1, game.index(RoleDB).roleMaxLevel);
  role.exp = 0;
  player.push(1011, { exp: 0, level: role.level });
  announceLevel(game, player);
}

function announceLevel(game: Game, player: Player): void {
  const { id, name, level } = player.role;
  player.push(1012, { roleId: id, roleName: name, level });
  game.strength.refresh(player);
  game.actionCounter.report(player, 'reachedLevel', level);
}
