import { getProxySync } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { GemService } from './GemService';

export const forging: Feature = {
  services: { [ServiceId.GEM]: GemService },
  screens: { [ScreenId.EQUIP]: 'EquipMediator' },
  badges: {
    [Badge.GEM]: () => getProxySync(ServiceId.GEM)?.hasRedpoint(),
  },
};
