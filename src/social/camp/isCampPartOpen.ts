import { Core } from '#framework/core/Core';
import { ScreenId } from '#framework/core/ScreenId';
import { upperLayers } from '#framework/upperLayers';

/** Returns whether a part of the camp's screen is open. Most parts are for members only. */
export const isCampPartOpen = (screen: number): boolean =>
  Core.hero!.camp !== '0' &&
  [ScreenId.CAMP, screen].every((id) => upperLayers.checkModuleOpenByPanelID(id));
