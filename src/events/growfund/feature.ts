import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { eventData } from '#ui/main/eventIcons';
import { GrowFundModel } from './GrowFundModel';
import { GrowFundService } from './GrowFundService';

export const growFund: Feature = {
  services: { [ServiceId.GROW_FUND]: GrowFundService },
  screens: { [ScreenId.GROW_FUND]: 'GrowFundMediator' },
  badges: { [Badge.GROW_FUND]: () => singleton(GrowFundModel).updateSteak() },
  firstConnection() {
    eventData.set(ScreenId.GROW_FUND, () => !singleton(GrowFundModel).isAllComplete());
  },
};
