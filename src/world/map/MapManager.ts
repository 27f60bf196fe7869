import { singleton } from '#framework/core/singleton';
import { Panel } from '#framework/modules/Panel';
import { AIManager } from '../units/ai/AIManager';
import { AIState } from '../units/ai/AIState';
import { type MapRules, mapRules } from './mapRules';

const nothingSpecial: MapRules = {};

/** The type of the map that the hero is on, for all whose rules depend on it. */
export const MapManager = {
  mapType: undefined as number | undefined,

  /** What is special about the present map. */
  get rules(): MapRules {
    return mapRules[MapManager.mapType!] ?? nothingSpecial;
  },

  changeMap(mapType: number): void {
    MapManager.mapType = mapType;
    Panel.changeState(mapType);
    MapManager.chooseOpponents();
  },

  /** Units go for whom they are to fight here. */
  chooseOpponents(): void {
    singleton(AIManager).setStateType(MapManager.rules.opponents ?? AIState.MONSTERS);
  },
};
