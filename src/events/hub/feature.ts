import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { eventData } from '#ui/main/eventIcons';
import { AllActivityModel } from './AllActivityModel';
import { AllActivityService } from './AllActivityService';
import { RechargeWheelService } from './RechargeWheelService';

export const hub: Feature = {
  services: {
    [ServiceId.ALL_ACTIVITY]: AllActivityService,
    [ServiceId.RECHARGE_WHEEL]: RechargeWheelService,
  },
  screens: { [ScreenId.ALL_ACTIVITY]: 'AllActivityMediator' },
  badges: { [Badge.ALL_ACTIVITY]: () => singleton(AllActivityModel).updateSteak() },
  firstConnection() {
    eventData.set(ScreenId.ALL_ACTIVITY, () => singleton(AllActivityModel).tabs.length > 0);
  },
};
