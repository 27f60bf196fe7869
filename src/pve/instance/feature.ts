import type { Feature } from '#boot/Feature';
import { ScreenId } from '#framework/core/ScreenId';
import { CustomsResultMediator } from './CustomsResultMediator';
import { FubenReadyMediator } from './FubenReadyMediator';
import { FubenRewardMediator } from './FubenRewardMediator';
import { InFubenMediator } from './InFubenMediator';
import { InFubenRewardMediator } from './InFubenRewardMediator';
import { ReviveMediator } from './ReviveMediator';
import { ReviveMediator2 } from './ReviveMediator2';

/** What all fights on maps of their own share. `InstanceController` tells what a feature brings. */
export const instance: Feature = {
  screens: {
    [ScreenId.CUSTOMS_RESULT]: CustomsResultMediator,
    [ScreenId.IN_FUBEN]: InFubenMediator,
    [ScreenId.REVIVE]: ReviveMediator,
    [ScreenId.FUBEN_REWARD]: FubenRewardMediator,
    [ScreenId.REVIVE_2]: ReviveMediator2,
    [ScreenId.FUBEN_READY]: FubenReadyMediator,
    [ScreenId.IN_FUBEN_REWARD]: InFubenRewardMediator,
  },
};
