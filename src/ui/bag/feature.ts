import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { Feature } from '#ui/Feature';
import { upperFeatures } from '#world/upperFeatures';
import { Badge } from '../badges/badges';
import { BagProxy } from './BagProxy';
import { BagService } from './BagService';

export const bag: Feature = {
  services: { [ServiceId.BAG]: BagService },
  badges: {
    [Badge.BAG_RECYCLE]: () => singleton(BagProxy).getEquipRecoverySteak(),
    [Badge.BAG]: () => singleton(BagProxy).checkBagSteak(),
  },
  screens: { [ScreenId.BAG]: 'BagMediator', [ScreenId.RECOVERY]: 'RecoveryMediator' },
  firstConnection: () => {
    upperFeatures.bagProxy = singleton(BagProxy);
  },
};
