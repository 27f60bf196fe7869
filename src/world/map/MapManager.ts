import { singleton } from '#framework/core/singleton';
import { Panel } from '#framework/modules/Panel';
import { AIManager } from '../units/ai/AIManager';

/** What kind of place a map is. Others occur that nobody asks for. */
export const MapType = {
  FIELD: 1,
  STAGE: 2,
  INSTANCE: 3,
  ARENA: 4,
  TOWER: 5,
  MULTI_BOSS: 6,
  DEFENSE: 9,
  TEAM_DUNGEON: 13,
  ARENA_INSTANCE: 14,
  CAMP_BATTLE: 15,
  CAMP_BOSS: 16,
  DUEL: 19,
  COUPLE_DUNGEON: 22,
  /** Its last clearing leads back to the first. */
  ROUND_INSTANCE: 23,
} as const;

/** Whom units go for by themselves: monsters, players, arena players, … */
const AI_STATES: Partial<Record<number, number>> = {
  [MapType.STAGE]: 1,
  [MapType.INSTANCE]: 1,
  [MapType.TEAM_DUNGEON]: 1,
  [MapType.DUEL]: 2,
  [MapType.ARENA]: 3,
  [MapType.ARENA_INSTANCE]: 3,
  [MapType.MULTI_BOSS]: 5,
  [MapType.CAMP_BATTLE]: 5,
  [MapType.DEFENSE]: 6,
};

/** The type of the map that the hero is on, for all whose rules depend on it. */
export const MapManager = {
  mapType: undefined as number | undefined,

  changeMap(mapType: number): void {
    MapManager.mapType = mapType;
    Panel.changeState(mapType);
    singleton(AIManager).setStateType(AI_STATES[mapType] ?? 0);
  },
};
