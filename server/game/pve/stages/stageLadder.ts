import type { Game } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { nearestId } from '#server/rules/tables';
import { hasOutgrown, stageOfLevel } from '#tables/balance/levels';
import type { CustomsCfg } from '#tables/dungeon/CustomsCfg';

/** How far a role has come. */
export const stageProgress = roleRecord(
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
  if (player.isBot) return Math.floor(stageOfLevel(player.role.level));
  const { next, isFinished } = stageProgress(player);
  return isFinished ? next : next - 1;
};

export const nextStage = ({ tables }: Game, player: Player): CustomsCfg =>
  tables.Customs[stageProgress(player).next]!;

export function clearedWaves(game: Game, player: Player): number {
  const next = nextStage(game, player);
  return hasOutgrown(player.role.level, next.id)
    ? next.preMonster.length
    : stageProgress(player).waves;
}
