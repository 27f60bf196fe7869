import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { RewardState } from '#tables/event/RewardState';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { eventData } from '#ui/main/eventIcons';
import { EveryChargeModel } from './EveryChargeModel';
import { EveryChargeService } from './EveryChargeService';
import { MoreChargeModel } from './MoreChargeModel';
import { MoreChargeService } from './MoreChargeService';
import { VQSingleChargeModel } from './VQSingleChargeModel';
import { VQSingleChargeService } from './VQSingleChargeService';

/** Rewards for single purchases, for a day and for several days with top-ups. */
export const topUps: Feature = {
  services: {
    [ServiceId.VQ_SINGLE_CHARGE]: VQSingleChargeService,
    [ServiceId.EVERY_CHARGE]: EveryChargeService,
    [ServiceId.MORE_CHARGE]: MoreChargeService,
  },
  screens: {
    [ScreenId.VQ_SINGLE_CHARGE]: 'VQSingleChargeMeidator',
    [ScreenId.EVERY_CHARGE]: 'EveryChargeMediator',
    [ScreenId.MORE_CHARGE]: 'MoreChargeMediator',
  },
  badges: {
    [Badge.VQ_SINGLE_CHARGE]: () => singleton(VQSingleChargeModel).updateSteak(),
    [Badge.EVERY_CHARGE]: () => singleton(EveryChargeModel).updateSteak(),
    [Badge.MORE_CHARGE]: () => singleton(MoreChargeModel).updateSteak(),
  },
  firstConnection() {
    eventData.set(ScreenId.VQ_SINGLE_CHARGE, () => singleton(VQSingleChargeModel).list.length > 0);
    eventData.set(ScreenId.MORE_CHARGE, () => singleton(MoreChargeModel).start > 0);
    eventData.set(ScreenId.EVERY_CHARGE, () => {
      const { config, state } = singleton(EveryChargeModel);
      return config && state !== RewardState.CLAIMED;
    });
  },
};
