import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { upperLayers } from '#framework/upperLayers';
import type { Feature } from '#ui/Feature';
import { FunctionOpenModel } from './FunctionOpenModel';

export const unlocking: Feature = {
  screens: { [ScreenId.FUNCTION_OPEN]: 'FunctionOpenMediator' },
  firstLogin: () => {
    const model = singleton(FunctionOpenModel);
    upperLayers.checkModuleOpenByPanelID = (screen, tab) =>
      model.checkModuleOpenByPanelID(screen, tab);
    upperLayers.getUnlockText = (screen, tab) => model.getUnlockText(screen, tab);
  },
};
