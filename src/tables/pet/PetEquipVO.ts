import { singleton } from '#framework/core/singleton';
import { PartVO } from '../items/PartVO';
import type { Property } from '../role/Property';
import { RoleDB } from '../role/RoleDB';
import type { PetEquipmentCfg } from './PetEquipmentCfg';

export class PetEquipVO extends PartVO<PetEquipmentCfg> {
  /** Returns the attributes of the piece that are above 0. */
  override getBaseProperty(): Property {
    const bag: Property = {};
    singleton(RoleDB).addProperties(bag, this.cfg);
    return bag;
  }
}
