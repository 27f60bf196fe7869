import { keepEvents } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { upperLayers } from '#framework/upperLayers';
import type { Feature } from '#ui/Feature';
import { ActivityMediator } from './ActivityMediator';
import { BossFaceMediator } from './BossFaceMediator';
import { CenterMediator } from './CenterMediator';
import { MiniHeroMediator } from './MiniHeroMediator';
import { tellNotOpen } from './openScreen';
import { QuitBtnViewMediator } from './QuitBtnViewMediator';
import { ZdlUpMediator } from './ZdlUpMediator';

export const mainScreen: Feature = {
  screens: {
    [ScreenId.MINI_HERO]: MiniHeroMediator,
    [ScreenId.ACTIVITY]: ActivityMediator,
    [ScreenId.CENTER]: CenterMediator,
    [ScreenId.QUIT_BTN_VIEW]: QuitBtnViewMediator,
    [ScreenId.BOSS_FACE]: BossFaceMediator,
    [ScreenId.ZDL_UP]: ZdlUpMediator,
  },
  /**
   * Some replies of the server arrive before two of the main screen's bars exist. `keepEvents` stores these events and
   * passes them to the bars later.
   */
  firstConnection: () => {
    upperLayers.tellNotOpen = tellNotOpen;
    keepEvents(ActivityMediator);
    keepEvents(QuitBtnViewMediator);
  },
};
