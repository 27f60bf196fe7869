import { ticker } from '#engine/time/ticker';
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

/** Time for reading the welcome, after which the hero starts to fight in any case. */
const READING_MS = 8000;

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
  if (Core.isNewPlayer) {
    toggle(ScreenId.WELCOME, 1);
    // Wait until the handlers of the map have run, because they make the hero fight.
    ticker.callAtFrameEnd(holdHero);
  } else checkGetRegisterReward();
  Core.isNewPlayer = false;
}

/** Keeps the hero from attacking, so that the first monsters are still alive when the player sees them. */
const holdHero = (): void => Core.unitEntity?.setAIDelay(READING_MS);
