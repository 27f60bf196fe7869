import type { Feature } from '#boot/Feature';
import { singleton } from '#framework/core/singleton';
import { upperLayers } from '#framework/upperLayers';
import { FunctionOpenMediator } from './FunctionOpenMediator';
import { FunctionOpenModel } from './FunctionOpenModel';

export const unlocking: Feature = {
  screens: { 349: FunctionOpenMediator },
  firstLogin: () => {
    const model = singleton(FunctionOpenModel);
    upperLayers.checkModuleOpenByPanelID = (screen, tab) =>
      model.checkModuleOpenByPanelID(screen, tab);
    upperLayers.getUnlockText = (screen, tab) => model.getUnlockText(screen, tab);
  },
};
