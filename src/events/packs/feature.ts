import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { Feature } from '#ui/Feature';
import { eventData } from '#ui/main/eventIcons';
import { ChaozhiGiftModel } from './ChaozhiGiftModel';
import { ChaozhiGiftService } from './ChaozhiGiftService';
import { VQChargeBagService } from './VQChargeBagService';

export const packs: Feature = {
  services: {
    [ServiceId.CHAOZHI_GIFT]: ChaozhiGiftService,
    [ServiceId.VQ_CHARGE_BAG]: VQChargeBagService,
  },
  screens: {
    [ScreenId.CHAOZHI_GIFT]: 'ChaozhiGiftMediator',
    [ScreenId.VQ_CHARGE_BAG]: 'VQChargeBagMeidator',
  },
  firstConnection() {
    eventData.set(ScreenId.CHAOZHI_GIFT, () => singleton(ChaozhiGiftModel).list[0]?.endTime);
  },
};
