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

/** So long somebody reads the welcome. The hero stands idle no longer, whatever becomes of it. */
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
    // The hero has its own plans for a new map.
    ticker.callAtFrameEnd(holdHero);
  } else checkGetRegisterReward();
  Core.isNewPlayer = false;
}

/** The first monsters shall still stand there when the player sees them. */
const holdHero = (): void => Core.unitEntity?.setAIDelay(READING_MS);
