import { singleton } from '#framework/core/singleton';
import type { Property } from '../role/Property';
import { RoleDB } from '../role/RoleDB';
import type { ItemCfg } from './ItemCfg';
import { ItemVO } from './ItemVO';

/** An item that is worn in one equipment slot and gives attributes. */
export abstract class PartVO<Cfg extends ItemCfg & { equipPart: number }> extends ItemVO<Cfg> {
  private power = -1;

  override get itemLevel(): number {
    return this.cfg.rareLevel;
  }

  get eqpart(): number {
    return this.cfg.equipPart;
  }

  /** Combat power. Cached until `forgetPower` is called. */
  get zdl(): number {
    if (this.power < 0) this.power = singleton(RoleDB).caculateZDLObj(this.getBaseProperty());
    return this.power;
  }

  getBaseProperty(): Property {
    return singleton(RoleDB).getBasePropertyObj(this.cfg);
  }

  protected forgetPower(): void {
    this.power = -1;
  }
}
