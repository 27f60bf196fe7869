import { getProxySync } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { upperFeatures } from '#world/upperFeatures';
import { GodEquipsService } from './GodEquipsService';

export const godEquips: Feature = {
  services: { [ServiceId.GOD_EQUIPS]: GodEquipsService },
  screens: { [ScreenId.GOD_EQUIPS]: 'GodEquipsMediator' },
  badges: { [Badge.GOD_EQUIPS]: () => getProxySync(ServiceId.GOD_EQUIPS)!.hasBadge() },
  firstConnection: () => {
    upperFeatures.godEquips = getProxySync(ServiceId.GOD_EQUIPS)!;
  },
};
