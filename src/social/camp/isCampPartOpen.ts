import { Core } from '#framework/core/Core';
import { ScreenId } from '#framework/core/ScreenId';
import { upperLayers } from '#framework/upperLayers';

/** Returns whether a feature of the camp is open to the hero, who must be a member. */
export const isCampPartOpen = (screen: number): boolean =>
  Core.hero!.camp !== '0' &&
  [ScreenId.CAMP, screen].every((id) => upperLayers.checkModuleOpenByPanelID(id));
