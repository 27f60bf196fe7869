import { BaseDB } from '../BaseDB';
import type { Table } from '../DD';
import { indexGroups } from '../grouping';
import type { MeridiansCfg } from './MeridiansCfg';
import type { SkillCfg } from './SkillCfg';
import type { SkillUpgradeCfg } from './SkillUpgradeCfg';
import { SupremeGroupCfg } from './SupremeGroupCfg';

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

  /** First row of each meridian, with its name and picture. Index 0 is meridian 1. */
  readonly jingmaiTypeList: MeridiansCfg[] = [];
  /** Rows by meridian, tier and level. */
  readonly jingmaiDic: Table<Table<Table<MeridiansCfg>>> = Object.create(null);
  /** Divine weapons by number. */
  readonly cluesTypeList: Table<SupremeGroupCfg> = Object.create(null);
  /** Number of divine weapons with clues. The others are never shown. */
  cluesLength = 0;

  override init(): void {
    for (const row of this.rows('Meridians')) {
      this.jingmaiTypeList[row.meridian - 1] ??= row;
      const tiers = (this.jingmaiDic[row.meridian] ??= Object.create(null) as Table<
        Table<MeridiansCfg>
      >);
      (tiers[row.rate] ??= Object.create(null) as Table<MeridiansCfg>)[row.level] = row;
    }
    for (const clue of this.rows('Clues'))
      this.weapon(clue.supremeID).childrenDic[clue.location] = clue;
    this.cluesLength = Object.keys(this.cluesTypeList).length;
    for (const row of this.rows('Supreme')) this.weapon(row.supremeID).levelDic[row.level] = row;
  }

  private weapon(id: number): SupremeGroupCfg {
    return (this.cluesTypeList[id] ??= new SupremeGroupCfg(id));
  }

  /** Returns the next step of a meridian. The last step of a tier is followed by the first one of the next tier. */
  getNextJingmai({ meridian, rate, level }: MeridiansCfg): MeridiansCfg | undefined {
    const tiers = this.jingmaiDic[meridian];
    return tiers?.[rate]?.[level + 1] ?? tiers?.[rate + 1]?.[1];
  }

  getSkillCfg(id: string | number): SkillCfg | undefined {
    return this._skillMaps[id];
  }

  /** Returns the row of a skill level. Level 0, of skills that the hero lacks, has the values of level 1. */
  getSkillLevelUpCfg(id: string | number, level: number): SkillUpgradeCfg | undefined {
    return this._skillLevelMaps[id]?.[Math.max(1, level)];
  }

  getMaxSkillLevel(): number {
    return this._skillMaxLevel;
  }
}
