import { Core } from '#framework/core/Core';
import { ScreenId } from '#framework/core/ScreenId';
import { upperLayers } from '#framework/upperLayers';

/** Only members find something to do in the parts of a camp. */
export const isCampPartOpen = (screen: number): boolean =>
  Core.hero!.camp !== '0' &&
  [ScreenId.CAMP, screen].every((id) => upperLayers.checkModuleOpenByPanelID(id));
