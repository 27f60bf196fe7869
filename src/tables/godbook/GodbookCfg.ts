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
  /** Stays 1 until the god is activated. */
  level = 1;
  readonly levels: Table<GodBookUpgradeCfg> = {};
  readonly fate: GodBookFateCfg[] = [];

  get levelinfo(): GodBookUpgradeCfg | undefined {
    return this.levels[this.level];
  }

  get nextLevelInfo(): GodBookUpgradeCfg | undefined {
    return this.levels[this.level + 1];
  }

  /** Whether the bag pays for waking a sleeping god. */
  get canAcitve(): boolean {
    return !this.isActivite && isAffordable(this.levelinfo);
  }

  /** Whether the bag pays for the next step, be it the first or a further one. */
  get canLevelUp(): boolean {
    return isAffordable(this.isActivite ? this.nextLevelInfo : this.levelinfo);
  }

  /** The combat power of the bonuses whose gods are awake. */
  get fateZDL(): number {
    const active = this.fate.filter(({ conditions }) => $DD.Godbook[conditions]?.isActivite);
    return active.reduce((sum, fate) => sum + singleton(RoleDB).caculateZDLObj(fate), 0);
  }
}

const isAffordable = (level: GodBookUpgradeCfg | undefined): boolean =>
  level !== undefined && purse.canPay(level.expend);
