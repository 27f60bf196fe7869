import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { Feature } from '#ui/Feature';
import { Badge } from '../badges/badges';
import { EquipProxy } from './EquipProxy';
import { EquipService } from './EquipService';

export const equip: Feature = {
  services: { [ServiceId.EQUIP]: EquipService },
  badges: {
    [Badge.EQUIP]: () => singleton(EquipProxy).getSteak(),
    [Badge.EQUIP_STRENGTHEN]: () => singleton(EquipProxy).updateEquipStrengthenSteak(),
    [Badge.EQUIP_STAR]: () => singleton(EquipProxy).updateEquipStarSteak(),
  },
};
