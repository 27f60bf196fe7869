import { singleton } from '#framework/core/singleton';
import { attributes, bool, int, picture, raw, text, textId, ways } from '../columns';
import { ItemCfg } from '../items/ItemCfg';
import { record } from '../record';
import type { Property } from '../role/Property';
import { RoleDB } from '../role/RoleDB';

export class EquipmentCfg extends record(
  {
    id: textId,
    name: text,
    describe: text,
    equipType: int,
    equipPart: int,
    job: int,
    rareLevel: int,
    level: int,
    transmigration: int,
    getUrl: ways,
    ...attributes,
    drop: raw,
    url: picture('i'),
    dropUrl: picture('i/m'),
    groundEffects: text,
    dropDisplay: bool,
    order: int,
  },
  ItemCfg,
) {
  private power = 0;

  /** Combat power of the piece of gear. */
  get zdl(): number {
    if (this.power <= 0) this.power = singleton(RoleDB).caculateZDLObj(this);
    return this.power;
  }

  getBaseProperty(): Property {
    return singleton(RoleDB).getBasePropertyObj(this);
  }
}
