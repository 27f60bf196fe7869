import type { Game } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { nearestId } from '#server/rules/tables';
import { levelOfStage, stageOfLevel } from '#tables/balance/levels';
import type { CustomsCfg } from '#tables/dungeon/CustomsCfg';

/**
 * Whoever is so many levels above a boss, after days away perhaps, need not clear the way to it, and the next ones on the
 * same field give way to it, too.
 */
const OUTGROWN = 5;

/** How far a role has come. */
export const ladder = roleRecord(
  'stages',
  () => ({
    next: 1,
    /** Waves before the next stage that are cleared, and how many have fallen of the one after. */
    waves: 0,
    fallen: 0,
    /** The last stage is won. */
    isFinished: false,
  }),
  (progress) => {
    const next = nearestId('Customs', progress.next);
    if (next !== progress.next) Object.assign(progress, { next, waves: 0, fallen: 0 });
  },
);

/** Neighbours are as far as their level says. */
export const clearedStages = (player: Player): number => {
  if (player.isNeighbour) return Math.floor(stageOfLevel(player.role.level));
  const { next, isFinished } = ladder(player);
  return isFinished ? next : next - 1;
};

export const nextStage = ({ tables }: Game, player: Player): CustomsCfg =>
  tables.Customs[ladder(player).next]!;

export const hasOutgrown = ({ role }: Player, { id }: CustomsCfg): boolean =>
  role.level >= levelOfStage(id) + OUTGROWN;

export function clearedWaves(game: Game, player: Player): number {
  const next = nextStage(game, player);
  return hasOutgrown(player, next) ? next.preMonster.length : ladder(player).waves;
}
