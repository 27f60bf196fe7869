/*
 * Connects the stage ladder to the client, the goals and the developer commands. Kills on the
 * right field fill the waves before the next stage. When they are cleared, or the hero has
 * outgrown the boss, request 1404 opens the fight, and a victory there moves the ladder on.
 * Everything works on the same progress record, which describe turns into message 1408, so
 * whatever changes that record outside a fight has to call tell afterwards.
 */
import type { Game, ServerFeature } from '#server/Game';
import { setLevel } from '#server/rules/levels';
import type { Player } from '#server/rules/Player';
import { rankPlayers } from '#server/rules/ranking';
import { ok, refuse } from '#server/rules/refuse';
import { hasOutgrown, levelOfStage } from '#tables/balance/levels';
import { MapType } from '#tables/map/MapType';
import { TaskEvent } from '#tables/task/TaskEvent';
import { callFox, enterStage } from './enterStage';
import { clearedStages, clearedWaves, nextStage, stageProgress } from './stageLadder';

const Refusal = { NOT_NEXT: 1012, NO_REWARD: 1014 } as const;
const RANKS_SHOWN = 20;

/** The stages with their bosses, and the waves of monsters that come before most of them. */
export const stages = (game: Game): ServerFeature => {
  const { maps, goals, actionCounter, tables } = game;

  for (const event of [TaskEvent.STAGE, TaskEvent.STAGES]) {
    goals.measure(event, {
      deed: 'clearedStage',
      // Such a goal is either reached or not: with three stages cleared, a goal of stage 3 gives 1
      // and a goal of stage 4 gives 0.
      reached: (player, [stage]) => Number(clearedStages(player) >= stage!),
    });
  }

  goals.measure(TaskEvent.CLIMB, { deed: 'clearedStage', reached: clearedStages });

  function describe(player: Player) {
    const { next, isFinished } = stageProgress(player);
    return { customId: next, count: clearedWaves(game, player), finish: Number(isFinished) };
  }
  const tell = (player: Player) => player.push(1408, describe(player));
  // Not sent during the fight for a stage: a victory may raise the level, and the client counts the won stage by
  // itself.
  actionCounter.listen('reachedLevel', (player) => {
    // A higher level changes the message only when it makes the hero outgrow the next boss, as all
    // waves then count as cleared.
    const { id } = nextStage(game, player);
    if (maps.isOnField(player) && hasOutgrown(player.role.level, id)) tell(player);
  });

  // All monsters of the field count for a wave. Otherwise the player would wait while the hero fights those of the other
  // kind.
  actionCounter.listen('killed', (player) => {
    const { preMonster, preMapId } = nextStage(game, player);
    const progress = stageProgress(player);
    // Undefined when the stage has no waves or all are cleared, and further kills are then
    // ignored.
    const wave = preMonster[progress.waves];
    const isThere = maps.isOnField(player) && player.stored.mapId === preMapId;
    // The increment comes last, so that kills elsewhere don't count. In a wave of 10, the first
    // nine kills return here and the tenth clears it.
    if (!wave || !isThere || ++progress.fallen < wave[1]!) return;
    progress.waves++;
    progress.fallen = 0;
    tell(player);
  });

  return {
    answers: {
      1404: (player, { guanqiaId }) => {
        const { next, isFinished } = stageProgress(player);
        const row = nextStage(game, player);
        const isWayClear = clearedWaves(game, player) >= row.preMonster.length;
        // The last stage remains the next one after it is won, so comparing ids would not be
        // enough to refuse it.
        if (guanqiaId !== next || isFinished || !isWayClear) refuse(Refusal.NOT_NEXT);
        // Has to come before enterStage, or a second request during a fight would open another
        // one.
        maps.requireField(player);
        return { ...ok, guanqiaId, mapTime: enterStage(game, player, row) };
      },

      1405: (player) => {
        const ranks = rankPlayers(game, clearedStages);
        // Searches the whole ranking before it is cut, so players below the shown ranks still
        // learn their own. 0 stands for no rank.
        const myrank = ranks.find(({ guid }) => guid === player.id)?.rank ?? 0;
        return { ...ok, myrank, level: clearedStages(player), dtos: ranks.slice(0, RANKS_SHOWN) };
      },

      /** Counts a stage that the player leaves early as lost. */
      1407: (player) => {
        // After a victory this takes nothing away, because the ladder moved on when the boss fell.
        maps.leaveInstance(player, MapType.STAGE);
        return ok;
      },

      1408: describe,

      1409: () => refuse(Refusal.NO_REWARD),
    },

    returned: tell,

    commands: {
      stage: {
        help: "Set the next stage, with its field and the hero's level: @ stage 30",
        run(player, id = '') {
          const row = tables.Customs[id];
          if (!row) return `没有这个关卡: ${id}`;
          // Leaves knowsSkipping as it is, so the mail about skipped stages is not sent again.
          Object.assign(stageProgress(player), {
            next: row.id,
            waves: 0,
            fallen: 0,
            isFinished: false,
          });
          // Reads the progress set above: from stage 3 on, two stages count as cleared, and the
          // pet joins.
          callFox(game, player);
          setLevel(game, player, levelOfStage(row.id));
          maps.toField(player, row.preMapId);
          tell(player);
          // Lets goals for cleared stages catch up. "@ stage 5" reports stage 4, while stage 1 has
          // none before it.
          if (row.id > 1) actionCounter.report(player, 'clearedStage', row.id - 1);
        },
      },

      waves: {
        help: 'Clear all waves before the next stage',
        run(player) {
          stageProgress(player).waves = nextStage(game, player).preMonster.length;
          tell(player);
        },
      },
    },
  };
};
