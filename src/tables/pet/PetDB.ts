import { BaseDB } from '../BaseDB';
import type { Table } from '../DD';
import { indexBy } from '../grouping';
import type { PetChangeCfg } from './PetChangeCfg';
import type { PetUpgradeCfg } from './PetUpgradeCfg';

export class PetDB extends BaseDB {
  readonly levelDic = this.table('PetUpgrade');
  /** The pet level at which each skill slot opens. */
  readonly skillLimitDic = getSkillLevels(this.rows('PetUpgrade'));
  readonly petDic = this.table('PetChange');
  readonly pets = this.rows('PetChange');
  readonly masterDic = indexBy(this.rows('PetMaster'), ({ EquipmentLevel }) => EquipmentLevel);

  getPetCfg(id: number | string): PetChangeCfg | undefined {
    return this.petDic[id];
  }
}

/** The level that opens each skill slot, from slot 1 on. */
export function getSkillLevels(rows: readonly PetUpgradeCfg[]): Table<number> {
  const levels: Table<number> = {};
  for (const { id, skillNum } of rows) for (const slot of skillNum) levels[slot] = id;
  return levels;
}
