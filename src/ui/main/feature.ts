import type { Feature } from '#boot/Feature';
import { ScreenId } from '#framework/core/ScreenId';
import { CenterMediator } from './CenterMediator';
import { MiniHeroMediator } from './MiniHeroMediator';

export const mainScreen: Feature = {
  screens: {
    [ScreenId.MINI_HERO]: MiniHeroMediator,
    [ScreenId.CENTER]: CenterMediator,
  },
};
