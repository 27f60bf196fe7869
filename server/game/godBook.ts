import type { GodbookCfg } from '#tables/godbook/GodbookCfg';
import type { Game, ServerFeature } from '../Game';
import type { Player } from '../Player';
import { roleRecord } from '../records';

/** The levels of the gods that a role has woken. */
const woken = roleRecord('godBook', () => ({}) as Partial<Record<number, number>>);
/** Gods of this quality serve everybody. */
const COMMON = 3;

/** The gods of a role by id, with their levels. */
export function godsOf({ tables }: Game, player: Player): ReadonlyMap<number, number> {
  const levels = new Map<number, number>();
  for (const { id, quality } of Object.values(tables.Godbook) as GodbookCfg[]) {
    const level = woken(player)[id] ?? (quality === COMMON ? 1 : 0);
    if (level > 0) levels.set(id, level);
  }
  return levels;
}

/** The collection of gods. */
export const godBook = (game: Game): ServerFeature => {
  const describe = (player: Player) => ({
    godList: [...godsOf(game, player)].map(([key, value]) => ({ key, value })),
  });

  return {
    answers: { 2631: describe },
    commands: {
      /** All of them serve the player. */
      gods(player) {
        for (const id of Object.keys(game.tables.Godbook).map(Number)) woken(player)[id] ??= 1;
        player.push(2631, describe(player));
      },
    },
  };
};
