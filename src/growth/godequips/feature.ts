import type { Feature } from '#boot/Feature';
import { facade } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { Badge } from '#ui/badges/badges';
import { upperFeatures } from '#world/upperFeatures';
import { GodEquipsService } from './GodEquipsService';

const getService = () => facade.getProxySync<GodEquipsService>(ServiceId.GOD_EQUIPS)!;

export const godEquips: Feature = {
  services: { [ServiceId.GOD_EQUIPS]: GodEquipsService },
  screens: { [ScreenId.GOD_EQUIPS]: 'GodEquipsMediator' },
  badges: { [Badge.GOD_EQUIPS]: () => getService().hasBadge() },
  firstConnection: () => {
    upperFeatures.godEquips = getService();
  },
};
