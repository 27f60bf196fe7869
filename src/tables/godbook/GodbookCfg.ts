import { singleton } from '#framework/core/singleton';
import { int, picture, raw, text } from '../columns';
import { $DD, type Table } from '../DD';
import { purse } from '../purse';
import { record } from '../record';
import { RoleDB } from '../role/RoleDB';
import type { GodBookFateCfg } from './GodBookFateCfg';
import type { GodBookUpgradeCfg } from './GodBookUpgradeCfg';

export class GodbookCfg extends record({
  id: int,
  name: text,
  icon: picture('p/godbook'),
  quality: int,
  item: raw,
}) {
  isActivite = false;
  /** Level of the god, which is 1 until the god is awakened. */
  level = 1;
  readonly levels: Table<GodBookUpgradeCfg> = {};
  readonly fate: GodBookFateCfg[] = [];

  get levelinfo(): GodBookUpgradeCfg | undefined {
    return this.levels[this.level];
  }

  get nextLevelInfo(): GodBookUpgradeCfg | undefined {
    return this.levels[this.level + 1];
  }

  /** Whether the bag contains the price of awakening the god. */
  get canAcitve(): boolean {
    return !this.isActivite && isAffordable(this.levelinfo);
  }

  /** Whether the bag contains the price of the next level, or of awakening the god. */
  get canLevelUp(): boolean {
    return isAffordable(this.isActivite ? this.nextLevelInfo : this.levelinfo);
  }

  /** Combat power of the bonds whose gods are all awake. */
  get fateZDL(): number {
    const active = this.fate.filter(({ conditions }) => $DD.Godbook[conditions]?.isActivite);
    return active.reduce((sum, fate) => sum + singleton(RoleDB).caculateZDLObj(fate), 0);
  }
}

const isAffordable = (level: GodBookUpgradeCfg | undefined): boolean =>
  level !== undefined && purse.canPay(level.expend);
