import { BaseDB } from '../BaseDB';
import type { Table } from '../DD';
import { indexGroups } from '../grouping';

export class MarriageDB extends BaseDB {
  readonly marryTaskList = this.rows('MarryTask');
  readonly marryHouseSkillList = this.rows('HouseSkill').filter(({ level }) => level === 1);
  /** By skill, then by level. */
  readonly marryHouseSkillData = indexGroups(
    this.rows('HouseSkill'),
    ({ skillid }) => skillid,
    ({ level }) => level,
  );
  /** The house level that opens each skill. */
  readonly openSkillLevelData: Table<number> = {};
  readonly marryFubenList = this.rows('MarryInstance');

  override init(): void {
    for (const { skill, level } of this.rows('HouseUp')) {
      if (skill > 0) this.openSkillLevelData[skill] = level;
    }
  }
}
