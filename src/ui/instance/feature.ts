import { ScreenId } from '#framework/core/ScreenId';
import type { Feature } from '#ui/Feature';

/** Screens that all fights on their own maps share. `Fight` explains what a feature adds for its own kind of fight. */
export const instance: Feature = {
  screens: {
    [ScreenId.CUSTOMS_RESULT]: 'CustomsResultMediator',
    [ScreenId.IN_FUBEN]: 'InFubenMediator',
    [ScreenId.REVIVE]: 'ReviveMediator',
    [ScreenId.FUBEN_REWARD]: 'FubenRewardMediator',
    [ScreenId.REVIVE_2]: 'ReviveMediator2',
    [ScreenId.FUBEN_READY]: 'FubenReadyMediator',
    [ScreenId.IN_FUBEN_REWARD]: 'InFubenRewardMediator',
  },
};
