import type { Game } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { nearestId } from '#server/rules/tables';
import { hasOutgrown, stageOfLevel } from '#tables/balance/levels';
import type { CustomsCfg } from '#tables/dungeon/CustomsCfg';

/** Progress of a role with the stages. */
export const stageProgress = roleRecord(
  'stages',
  () => ({
    next: 1,
    /** Number of cleared waves of monsters that come before the next stage, and number of kills in the current wave. */
    waves: 0,
    fallen: 0,
    /** Whether the last stage has been won. */
    isFinished: false,
    /** Whether the player has been told that easy stages are skipped. */
    knowsSkipping: false,
  }),
  (progress) => {
    const next = nearestId('Customs', progress.next);
    if (next !== progress.next) Object.assign(progress, { next, waves: 0, fallen: 0 });
  },
);

/** Returns the number of stages that a player has cleared. That of bots depends on their level. */
export const clearedStages = (player: Player): number => {
  if (player.isBot) return Math.floor(stageOfLevel(player.role.level));
  const { next, isFinished } = stageProgress(player);
  return isFinished ? next : next - 1;
};

export const nextStage = ({ tables }: Game, player: Player): CustomsCfg =>
  tables.Customs[stageProgress(player).next]!;

export function clearedWaves(game: Game, player: Player): number {
  const { id, preMonster } = nextStage(game, player);
  if (hasOutgrown(player.role.level, id)) return preMonster.length;
  return Math.min(stageProgress(player).waves, preMonster.length);
}
