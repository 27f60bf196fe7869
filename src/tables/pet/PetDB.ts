import { BaseDB } from '../BaseDB';
import { indexBy } from '../grouping';
import { getSkillLevels } from './getSkillLevels';
import type { PetChangeCfg } from './PetChangeCfg';

export class PetDB extends BaseDB {
  readonly levelDic = this.table('PetUpgrade');
  /** Pet level that unlocks each skill slot. */
  readonly skillLimitDic = getSkillLevels(this.rows('PetUpgrade'));
  readonly petDic = this.table('PetChange');
  readonly pets = this.rows('PetChange');
  readonly masterDic = indexBy(this.rows('PetMaster'), ({ EquipmentLevel }) => EquipmentLevel);

  getPetCfg(id: number | string): PetChangeCfg | undefined {
    return this.petDic[id];
  }
}
