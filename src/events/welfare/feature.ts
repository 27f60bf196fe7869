import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { WelfareModel } from './WelfareModel';
import { WelfareService } from './WelfareService';

export const welfare: Feature = {
  services: { [ServiceId.WELFARE]: WelfareService },
  screens: { [ScreenId.WELFARE]: 'WelfareMediator' },
  badges: {
    [Badge.WELFARE_SIGN]: () => singleton(WelfareModel).signSteak(),
    [Badge.WELFARE_ONLINE]: () => singleton(WelfareModel).onlineSteak(),
    [Badge.WELFARE_LEVEL_REWARD]: () => singleton(WelfareModel).levelRewardSteak(),
  },
};
