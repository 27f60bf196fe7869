/*
 * Answers request 1201 by moving the hero to another field, provided it stands on a field now and
 * either its stages or its current task open the target.
 */
import type { Game, ServerFeature } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { refuse } from '#server/rules/refuse';
import { MapType } from '#tables/map/MapType';
import { clearedStages } from './stages/stageLadder';
import { taskOf } from './tasks/tasks';

const MAP_CLOSED = 2201;

/** Travel between fields that the hero has reached. */
export const travel = ({ maps, tables }: Game): ServerFeature => {
  /** Returns whether the field belongs to a cleared stage or to the next one. */
  function isOnRoad(player: Player, mapId: number): boolean {
    // A map that no stage names is never on the road. With 10 stages cleared, a field whose first
    // stage is 11 is open, and one starting at 12 is closed.
    const firstStage = Object.values(tables.Customs).find((row) => row!.preMapId === mapId);
    return firstStage !== undefined && firstStage.id <= clearedStages(player) + 1;
  }

  // Opens a field ahead of the stages when the current task lies there. Without a task row the
  // answer is false.
  const isAsked = (player: Player, mapId: number): boolean =>
    tables.MainTask[taskOf(player)]?.mapid === mapId;

  return {
    answers: {
      1201: (player, { mapId }) => {
        // An unknown map has no row and so fails here like any map that is not a field.
        const isField = tables.MapLine[mapId]?.mapType === MapType.FIELD;
        const isFree = maps.isOnField(player);
        const isOpen = isField && isFree && (isOnRoad(player, mapId) || isAsked(player, mapId));
        if (!isOpen) refuse(MAP_CLOSED, { mapId, line: 1 });
        maps.toField(player, mapId);
      },
    },
  };
};
