import { facade } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import type { BagService } from './bag/BagService';
import type { EquipService } from './equip/EquipService';

export const getBagService = (): BagService | undefined =>
  facade.getProxySync<BagService>(ServiceId.BAG);
export const getEquipService = (): EquipService | undefined =>
  facade.getProxySync<EquipService>(ServiceId.EQUIP);
