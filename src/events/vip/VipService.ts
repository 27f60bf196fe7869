import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { withVipBosses } from '#pve/boss/withVipBosses';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.VIP]: VipService;
  }
}

export class VipService extends withVipBosses(Service) {}
