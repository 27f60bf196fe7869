import { ServiceId } from '#framework/core/ServiceId';
import type { Feature } from '#ui/Feature';
import { VipService } from './VipService';

export const vip: Feature = {
  services: { [ServiceId.VIP]: VipService },
};
