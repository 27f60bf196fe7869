import type { Feature } from '#boot/Feature';
import { ScreenId } from '#framework/core/ScreenId';
import { BossFaceMediator } from './BossFaceMediator';
import { CenterMediator } from './CenterMediator';
import { MiniHeroMediator } from './MiniHeroMediator';
import { ZdlUpMediator } from './ZdlUpMediator';

export const mainScreen: Feature = {
  screens: {
    [ScreenId.MINI_HERO]: MiniHeroMediator,
    [ScreenId.CENTER]: CenterMediator,
    [ScreenId.BOSS_FACE]: BossFaceMediator,
    [ScreenId.ZDL_UP]: ZdlUpMediator,
  },
};
