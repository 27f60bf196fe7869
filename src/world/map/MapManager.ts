import { singleton } from '#framework/core/singleton';
import { Panel } from '#framework/modules/Panel';
import { AIManager } from '../units/ai/AIManager';
import { AIState } from '../units/ai/AIState';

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

const aiStates: Partial<Record<number, number>> = {
  [MapType.STAGE]: AIState.INSTANCE_MONSTERS,
  [MapType.INSTANCE]: AIState.INSTANCE_MONSTERS,
  [MapType.TEAM_DUNGEON]: AIState.INSTANCE_MONSTERS,
  [MapType.DUEL]: AIState.PLAYERS,
  [MapType.ARENA]: AIState.ARENA_PLAYERS,
  [MapType.ARENA_INSTANCE]: AIState.ARENA_PLAYERS,
  [MapType.MULTI_BOSS]: AIState.ENEMIES,
  [MapType.CAMP_BATTLE]: AIState.ENEMIES,
  [MapType.DEFENSE]: AIState.ATTACKERS,
};

/** The type of the map that the hero is on, for all whose rules depend on it. */
export const MapManager = {
  mapType: undefined as number | undefined,

  changeMap(mapType: number): void {
    MapManager.mapType = mapType;
    Panel.changeState(mapType);
    singleton(AIManager).setStateType(aiStates[mapType] ?? AIState.MONSTERS);
  },
};
