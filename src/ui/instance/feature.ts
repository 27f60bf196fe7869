import { ScreenId } from '#framework/core/ScreenId';
import type { Feature } from '#ui/Feature';

/** Common screens of all fights on their own maps. `Fight` describes the part of each feature. */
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
