import { BaseDB } from '../BaseDB';
import type { Table } from '../DD';
import { indexBy } from '../grouping';
import type { PetChangeCfg } from './PetChangeCfg';

export class PetDB extends BaseDB {
  readonly levelDic = this.table('PetUpgrade');
  /** The pet level at which each skill slot opens. */
  readonly skillLimitDic: Table<number> = {};
  readonly petDic = this.table('PetChange');
  readonly pets = this.rows('PetChange');
  readonly masterDic = indexBy(this.rows('PetMaster'), ({ EquipmentLevel }) => EquipmentLevel);

  override init(): void {
    for (const { id, skillNum } of this.rows('PetUpgrade')) {
      for (const slot of skillNum) this.skillLimitDic[slot] = id;
    }
  }

  getPetCfg(id: number | string): PetChangeCfg | undefined {
    return this.petDic[id];
  }
}
