import { BaseDB } from '../BaseDB';
import { indexGroups } from '../grouping';
import type { SkillCfg } from './SkillCfg';
import type { SkillUpgradeCfg } from './SkillUpgradeCfg';

export class SkillDB extends BaseDB {
  private readonly _skillMaps = this.table('Skill');
  private readonly _skillLevelMaps = indexGroups(
    this.rows('SkillUpgrade'),
    ({ skillid }) => skillid,
    ({ level }) => level,
  );
  private readonly _skillMaxLevel = Math.max(
    0,
    ...this.rows('SkillUpgrade').map(({ level }) => level),
  );

  getSkillCfg(id: string | number): SkillCfg | undefined {
    return this._skillMaps[id];
  }

  /** A skill that the hero lacks, at level 0, shows what it would be at level 1. */
  getSkillLevelUpCfg(id: string | number, level: number): SkillUpgradeCfg | undefined {
    return this._skillLevelMaps[id]?.[Math.max(1, level)];
  }

  getMaxSkillLevel(): number {
    return this._skillMaxLevel;
  }
}
