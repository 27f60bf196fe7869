import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { eventData } from '#ui/main/eventIcons';
import { LunXunModel } from './LunXunModel';
import { LunXunService } from './LunXunService';

export const scoreRace: Feature = {
  services: { [ServiceId.LUN_XUN]: LunXunService },
  screens: { [ScreenId.LUN_XUN]: 'LunXunMediator' },
  badges: { [Badge.LUNXUN]: () => singleton(LunXunModel).updateSteak() },
  firstConnection: () => eventData.set(ScreenId.LUN_XUN, () => singleton(LunXunModel).endTime > 0),
};
