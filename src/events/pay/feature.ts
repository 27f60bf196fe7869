import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import type { Feature } from '#ui/Feature';
import { FirstChargeService } from './FirstChargeService';

export const pay: Feature = {
  services: { [ServiceId.FIRST_CHARGE]: FirstChargeService },
  screens: {
    [ScreenId.FIRST_CHARGE]: 'FirstChargeMediator',
    [ScreenId.RECHARGE]: 'RechargeMediator',
  },
};
