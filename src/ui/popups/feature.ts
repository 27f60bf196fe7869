import type { Feature } from '#boot/Feature';
import { ScreenId } from '#framework/core/ScreenId';
import { BianqiangMediator } from './BianqiangMediator';
import { GameContentMeidator } from './GameContentMeidator';
import { GetRewardsMediator } from './GetRewardsMediator';
import { ImageTipMediator } from './ImageTipMediator';
import { LabaMediator } from './LabaMediator';
import { PetactivationMediator } from './PetactivationMediator';
import { RewardItemMediator } from './RewardItemMediator';
import { RuleMediator } from './RuleMediator';
import { ShuxingInfoMediator } from './ShuxingInfoMediator';
import { VipTipMediator } from './VipTipMediator';

/** Small screens that other features open with a few values. */
export const popups: Feature = {
  screens: {
    [ScreenId.GET_REWARDS]: GetRewardsMediator,
    [ScreenId.VIP_TIP]: VipTipMediator,
    [ScreenId.BIANQIANG]: BianqiangMediator,
    [ScreenId.LABA]: LabaMediator,
    [ScreenId.PETACTIVATION]: PetactivationMediator,
    [ScreenId.SHUXING_INFO]: ShuxingInfoMediator,
    [ScreenId.RULE]: RuleMediator,
    [ScreenId.GAME_CONTENT]: GameContentMeidator,
    [ScreenId.REWARD_ITEM]: RewardItemMediator,
    [ScreenId.IMAGE_TIP]: ImageTipMediator,
  },
};
