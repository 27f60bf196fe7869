import { singleton } from '#framework/core/singleton';
import { Panel } from '#framework/modules/Panel';
import { AIManager } from '../units/ai/AIManager';
import { AIState } from '../units/ai/AIState';
import { type MapRules, mapRules } from './mapRules';

const noRules: MapRules = {};

/** The type of the current map, and the rules that depend on it */
export const MapManager = {
  mapType: undefined as number | undefined,

  /** Special rules of the current map */
  get rules(): MapRules {
    return mapRules[MapManager.mapType!] ?? noRules;
  },

  changeMap(mapType: number): void {
    MapManager.mapType = mapType;
    Panel.changeState(mapType);
    MapManager.chooseOpponents();
  },

  /** Sets which types of units the hero and its companions attack by themselves on this map. */
  chooseOpponents(): void {
    singleton(AIManager).setStateType(MapManager.rules.opponents ?? AIState.MONSTERS);
  },
};
