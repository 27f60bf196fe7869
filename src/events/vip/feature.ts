import type { Feature } from '#boot/Feature';
import { ServiceId } from '#framework/core/ServiceId';
import { VipService } from './VipService';

export const vip: Feature = {
  services: { [ServiceId.VIP]: VipService },
};
