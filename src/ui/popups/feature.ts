import { ScreenId } from '#framework/core/ScreenId';
import type { Feature } from '#ui/Feature';

/** Small popups that other features open. */
export const popups: Feature = {
  screens: {
    [ScreenId.GET_REWARDS]: 'GetRewardsMediator',
    [ScreenId.VIP_TIP]: 'VipTipMediator',
    [ScreenId.BIANQIANG]: 'BianqiangMediator',
    [ScreenId.LABA]: 'LabaMediator',
    [ScreenId.PETACTIVATION]: 'PetactivationMediator',
    [ScreenId.SHUXING_INFO]: 'ShuxingInfoMediator',
    [ScreenId.RULE]: 'RuleMediator',
    [ScreenId.GAME_CONTENT]: 'GameContentMeidator',
    [ScreenId.REWARD_ITEM]: 'RewardItemMediator',
    [ScreenId.IMAGE_TIP]: 'ImageTipMediator',
  },
};
