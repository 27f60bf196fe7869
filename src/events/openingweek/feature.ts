import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { eventData } from '#ui/main/eventIcons';
import { SevenActivityModel } from './SevenActivityModel';
import { SevenActivityService } from './SevenActivityService';
import { UpRankModel } from './UpRankModel';
import { UpRankService } from './UpRankService';

export const openingWeek: Feature = {
  services: {
    [ServiceId.SEVEN_ACTIVITY]: SevenActivityService,
    [ServiceId.UP_RANK]: UpRankService,
  },
  screens: {
    [ScreenId.SEVEN_ACTIVITY]: 'SevenActivityMediator',
    [ScreenId.UP_RANK]: 'UpRankMediator',
  },
  badges: {
    [Badge.SEVEN_ACTIVITY]: () => singleton(SevenActivityModel).updateSteak(),
    [Badge.UP_RANK]: () => singleton(UpRankModel).updateSteak(),
  },
  firstConnection() {
    eventData.set(ScreenId.SEVEN_ACTIVITY, () => singleton(SevenActivityModel).tabs.length > 0);
    eventData.set(ScreenId.UP_RANK, () => singleton(UpRankModel).tabs.length > 0);
  },
};
