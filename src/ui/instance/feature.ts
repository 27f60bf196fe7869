import { ScreenId } from '#framework/core/ScreenId';
import type { Feature } from '#ui/Feature';

/** What all fights on maps of their own share. `Fight` tells what a feature brings. */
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
