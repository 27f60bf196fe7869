import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { FubenMaterialsModel } from './FubenMaterialsModel';
import { MaterialsService } from './MaterialsService';

export const materials: Feature = {
  services: { [ServiceId.MATERIALS]: MaterialsService },
  screens: {
    [ScreenId.FUBEN_MATERIALS]: 'FubenMaterialsMediator',
    [ScreenId.YUANGU_PAIQIAN]: 'YuanguPaiqianMediator',
  },
  badges: {
    [Badge.MATERIALS_FUBEN]: () => singleton(FubenMaterialsModel).updateSteak(),
    [Badge.YUANGU_FUBEN]: () => singleton(FubenMaterialsModel).checkYuanguSteak(),
  },
};
