import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { once, toggle } from '#framework/core/Facade';
import type { Feature } from '../Feature';
import { MICRO_REWARD, REAL_NAME_REWARD, WEB_REWARDS, WELCOME } from '../ids';
import { AuthenticatePanelMediator } from './AuthenticatePanelMediator';
import { FavoriteMicroPanelMediator } from './FavoriteMicroPanelMediator';
import { checkGetRegisterReward } from './registerReward';
import { WebKFOIconsMediator } from './WebKFOIconsMediator';
import { WelcomeMediator } from './WelcomeMediator';

export const welcome: Feature = {
  screens: {
    [WELCOME]: WelcomeMediator,
    [WEB_REWARDS]: WebKFOIconsMediator,
    [MICRO_REWARD]: FavoriteMicroPanelMediator,
    [REAL_NAME_REWARD]: AuthenticatePanelMediator,
  },
  firstLogin: () => once(Events.MAP_ENTERED, greet),
};

function greet(): void {
  if (Core.isNewPlayer) toggle(WELCOME, 1);
  else checkGetRegisterReward();
  Core.isNewPlayer = false;
}
