import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { eventData } from '#ui/main/eventIcons';
import { RewardState } from '../frame/rewards';
import { ChaozhiGiftModel } from './ChaozhiGiftModel';
import { ChaozhiGiftService } from './ChaozhiGiftService';
import { EveryChargeModel } from './EveryChargeModel';
import { EveryChargeService } from './EveryChargeService';
import { FirstChargeService } from './FirstChargeService';
import { GrowFundModel } from './GrowFundModel';
import { GrowFundService } from './GrowFundService';
import { MoreChargeModel } from './MoreChargeModel';
import { MoreChargeService } from './MoreChargeService';
import { VQChargeBagService } from './VQChargeBagService';
import { VQSingleChargeModel } from './VQSingleChargeModel';
import { VQSingleChargeService } from './VQSingleChargeService';

export const pay: Feature = {
  services: {
    [ServiceId.FIRST_CHARGE]: FirstChargeService,
    [ServiceId.CHAOZHI_GIFT]: ChaozhiGiftService,
    [ServiceId.VQ_CHARGE_BAG]: VQChargeBagService,
    [ServiceId.VQ_SINGLE_CHARGE]: VQSingleChargeService,
    [ServiceId.GROW_FUND]: GrowFundService,
    [ServiceId.EVERY_CHARGE]: EveryChargeService,
    [ServiceId.MORE_CHARGE]: MoreChargeService,
  },
  screens: {
    [ScreenId.FIRST_CHARGE]: 'FirstChargeMediator',
    [ScreenId.RECHARGE]: 'RechargeMediator',
    [ScreenId.CHAOZHI_GIFT]: 'ChaozhiGiftMediator',
    [ScreenId.VQ_CHARGE_BAG]: 'VQChargeBagMeidator',
    [ScreenId.VQ_SINGLE_CHARGE]: 'VQSingleChargeMeidator',
    [ScreenId.GROW_FUND]: 'GrowFundMediator',
    [ScreenId.EVERY_CHARGE]: 'EveryChargeMediator',
    [ScreenId.MORE_CHARGE]: 'MoreChargeMediator',
  },
  badges: {
    [Badge.VQ_SINGLE_CHARGE]: () => singleton(VQSingleChargeModel).updateSteak(),
    [Badge.GROW_FUND]: () => singleton(GrowFundModel).updateSteak(),
    [Badge.EVERY_CHARGE]: () => singleton(EveryChargeModel).updateSteak(),
    [Badge.MORE_CHARGE]: () => singleton(MoreChargeModel).updateSteak(),
  },
  firstConnection() {
    eventData.set(ScreenId.CHAOZHI_GIFT, () => singleton(ChaozhiGiftModel).list[0]?.endTime);
    eventData.set(ScreenId.VQ_SINGLE_CHARGE, () => singleton(VQSingleChargeModel).list.length > 0);
    eventData.set(ScreenId.GROW_FUND, () => !singleton(GrowFundModel).isAllComplete());
    eventData.set(ScreenId.MORE_CHARGE, () => singleton(MoreChargeModel).start > 0);
    eventData.set(ScreenId.EVERY_CHARGE, () => {
      const { config, state } = singleton(EveryChargeModel);
      return config && state !== RewardState.CLAIMED;
    });
  },
};
