import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { upperLayers } from '#framework/upperLayers';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { VipCardModel } from './VipCardModel';
import { VipCardService } from './VipCardService';
import { VipProxy } from './VipProxy';
import { VipService } from './VipService';

export const vip: Feature = {
  services: { [ServiceId.VIP]: VipService, [ServiceId.VIP_CARD]: VipCardService },
  screens: { [ScreenId.VIP]: 'VipMediator', [ScreenId.VIP_CARD]: 'VipCardMediator' },
  badges: {
    [Badge.VIP_REWARD]: () =>
      upperLayers.checkModuleOpenByPanelID(ScreenId.VIP) && singleton(VipProxy).getRewardSteak(),
    [Badge.VIP_CARD]: () => singleton(VipCardModel).updateSteak(),
  },
};
