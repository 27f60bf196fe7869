import { BaseDB } from '../BaseDB';
import type { Table } from '../DD';
import { indexGroups } from '../grouping';
import type { MarryInstanceCfg } from './MarryInstanceCfg';

export class MarriageDB extends BaseDB {
  readonly marryTaskList = this.rows('MarryTask');
  readonly marryHouseSkillList = this.rows('HouseSkill').filter(({ level }) => level === 1);
  /** Rows of the skills that the couple's house gives, by skill and level. */
  readonly marryHouseSkillData = indexGroups(
    this.rows('HouseSkill'),
    ({ skillid }) => skillid,
    ({ level }) => level,
  );
  /** House level that unlocks each skill. */
  readonly openSkillLevelData: Table<number> = {};
  readonly marryFubenList = this.rows('MarryInstance');

  override init(): void {
    for (const { skill, level } of this.rows('HouseUp')) {
      if (skill > 0) this.openSkillLevelData[skill] = level;
    }
  }

  /**
   * Returns the couple's dungeon for a hero's level. If the level is too low for the first dungeon, returns the last
   * one.
   */
  getFuben(level: number): MarryInstanceCfg | undefined {
    const { marryFubenList } = this;
    return (
      marryFubenList.find(({ lv }, index) => {
        const next = marryFubenList[index + 1];
        return next && level >= lv && level < next.lv;
      }) ?? marryFubenList.at(-1)
    );
  }
}
