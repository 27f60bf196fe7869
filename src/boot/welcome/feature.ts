import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { once, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import type { Feature } from '#ui/Feature';
import { AuthenticatePanelMediator } from './AuthenticatePanelMediator';
import { FavoriteMicroPanelMediator } from './FavoriteMicroPanelMediator';
import { checkGetRegisterReward } from './registerReward';
import { WebKFOIconsMediator } from './WebKFOIconsMediator';
import { WelcomeMediator } from './WelcomeMediator';

export const welcome: Feature = {
  screens: {
    [ScreenId.WELCOME]: WelcomeMediator,
    [ScreenId.WEB_KFO_ICONS]: WebKFOIconsMediator,
    [ScreenId.FAVORITE_MICRO_PANEL]: FavoriteMicroPanelMediator,
    [ScreenId.AUTHENTICATE_PANEL]: AuthenticatePanelMediator,
  },
  firstLogin: () => once(Events.MAP_ENTERED, greet),
};

function greet(): void {
  if (Core.isNewPlayer) toggle(ScreenId.WELCOME, 1);
  else checkGetRegisterReward();
  Core.isNewPlayer = false;
}
