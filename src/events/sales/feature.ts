import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { eventData } from '#ui/main/eventIcons';
import { GiftActivityModel } from './GiftActivityModel';
import { GiftActivityService } from './GiftActivityService';
import { GroupPurchaseModel } from './GroupPurchaseModel';
import { GroupPurchaseService } from './GroupPurchaseService';
import { TimeLimitBagProxy } from './TimeLimitBagProxy';
import { TimeLimitBagService } from './TimeLimitBagService';

export const sales: Feature = {
  services: {
    [ServiceId.GIFT_ACTIVITY]: GiftActivityService,
    [ServiceId.GROUP_PURCHASE]: GroupPurchaseService,
    [ServiceId.TIME_LIMIT_BAG]: TimeLimitBagService,
  },
  screens: {
    [ScreenId.GIFT_ACTIVITY]: 'GiftActivityMediator',
    [ScreenId.GROUP_PURCHASE]: 'GroupPurchaseMediator',
    [ScreenId.TIMELIMITBAG]: 'TimelimitbagMediator',
  },
  badges: { [Badge.GROUP_PURCHASE]: () => singleton(GroupPurchaseModel).updateSteak() },
  firstConnection() {
    eventData.set(ScreenId.GIFT_ACTIVITY, () => singleton(GiftActivityModel).tabs.length > 0);
    eventData.set(ScreenId.GROUP_PURCHASE, () => singleton(GroupPurchaseModel).endTime > 0);
    eventData.set(ScreenId.TIMELIMITBAG, () => singleton(TimeLimitBagProxy).curTimeLimitBag);
  },
};
