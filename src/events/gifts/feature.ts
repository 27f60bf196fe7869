import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { Feature } from '#ui/Feature';
import { eventData } from '#ui/main/eventIcons';
import { VitalityGiftModel } from './VitalityGiftModel';
import { ZeroBagService } from './ZeroBagService';
import { ZeroGiftModel } from './ZeroGiftModel';
import { ZeroGiftService } from './ZeroGiftService';

export const gifts: Feature = {
  services: { [ServiceId.ZERO_BAG]: ZeroBagService, [ServiceId.ZERO_GIFT]: ZeroGiftService },
  screens: {
    [ScreenId.VITALITY_GIFT]: 'VitalityGiftMediator',
    [ScreenId.ZERO_GIFT]: 'ZeroGiftMediator',
  },
  firstConnection() {
    eventData.set(ScreenId.VITALITY_GIFT, () => singleton(VitalityGiftModel).endTime > 0);
    eventData.set(ScreenId.ZERO_GIFT, () => singleton(ZeroGiftModel).endTime > 0);
  },
};
