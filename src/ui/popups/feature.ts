import type { Feature } from '#boot/Feature';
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
    205: GetRewardsMediator,
    227: VipTipMediator,
    273: BianqiangMediator,
    305: LabaMediator,
    312: PetactivationMediator,
    338: ShuxingInfoMediator,
    345: RuleMediator,
    350: GameContentMeidator,
    359: RewardItemMediator,
    381: ImageTipMediator,
  },
};
