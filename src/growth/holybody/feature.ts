import { getProxySync } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { ShengtiService } from './ShengtiService';

export const shengti: Feature = {
  services: { [ServiceId.SHENGTI]: ShengtiService },
  screens: { [ScreenId.SHENGTI]: 'ShengtiMediator' },
  badges: {
    [Badge.SHENGTI]: () => getProxySync(ServiceId.SHENGTI)!.hasBadge(),
  },
};
