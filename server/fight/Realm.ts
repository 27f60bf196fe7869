import { type Attributes, noAttributes } from '#server/rules/HeroStrength';
import type { StoredRole } from '#server/store/Store';
import type { ItemCount } from '#tables/columns';
import type { Table, Tables } from '#tables/DD';
import { getSkillLevels } from '#tables/pet/getSkillLevels';
import type { PetUpgradeCfg } from '#tables/pet/PetUpgradeCfg';
import type { SkillCfg } from '#tables/skill/SkillCfg';
import type { SkillUpgradeCfg } from '#tables/skill/SkillUpgradeCfg';
import type { Battlefield } from './Battlefield';
import type { Hero } from './Hero';
import type { Monster } from './Monster';

export type FightTables = Pick<
  Tables,
  | 'Buff'
  | 'MapLine'
  | 'Monster'
  | 'MonsterPoint'
  | 'PetChange'
  | 'PetUpgrade'
  | 'Role'
  | 'Skill'
  | 'SkillUpgrade'
>;

/** What has become of a hero's pet. */
export interface PetGrowth {
  level: number;
  /** By which share the hero's energy rises faster. */
  energyBonus: number;
}
const YOUNG_PET: PetGrowth = { level: 1, energyBonus: 0 };

/** What a fight needs of the rest of the server, and what it tells it. */
export interface FightListener {
  /** What the hero fights with; unless somebody says otherwise, what its level gives. */
  attributesOf?(role: StoredRole): Attributes;
  /** A monster has fallen; its loot follows. */
  killed?(field: Battlefield, hero: Hero, monster: Monster): void;
  /** The hero has picked up goods, money and experience among them. */
  found?(hero: Hero, goods: readonly ItemCount[]): void;
}

/** The client gives these ids to two companions of its own. */
const COMPANIONS: readonly number[] = [10_000, 10_001];

/** What all maps of a server share: tables, clock, dice, and the ids of whatever is no role. */
export class Realm {
  private lastId = 0;
  /** By skill and level. */
  private readonly upgrades = new Map<string, SkillUpgradeCfg>();
  /** By the list of a monster's or a role's row. */
  private readonly skills = new WeakMap<readonly string[], readonly SkillCfg[]>();
  /** Whoever raises pets says what has become of them. */
  petOf: (role: StoredRole) => PetGrowth = () => YOUNG_PET;
  /** At which level a pet learns its first skill, its second and so on. */
  readonly petSkillLevels: Table<number>;

  constructor(
    readonly tables: FightTables,
    readonly now: () => number,
    /** From 0 to below 1. */
    readonly random: () => number,
    readonly listener: FightListener = {},
  ) {
    for (const row of Object.values(tables.SkillUpgrade)) {
      this.upgrades.set(`${row!.skillid}:${row!.level}`, row!);
    }
    this.petSkillLevels = getSkillLevels(Object.values(tables.PetUpgrade) as PetUpgradeCfg[]);
  }

  /** Ids of roles are far larger. */
  nextId(): number {
    do this.lastId++;
    while (COMPANIONS.includes(this.lastId));
    return this.lastId;
  }

  /** What a role fights with. */
  attributesOf(stored: StoredRole): Attributes {
    const { job, level } = stored.role;
    const ownValues = () => ({ ...noAttributes, ...this.tables.Role[`${job}${level}`]! });
    return this.listener.attributesOf?.(stored) ?? ownValues();
  }

  /** The rows of the skills that another row lists. */
  getSkills(ids: readonly string[]): readonly SkillCfg[] {
    let rows = this.skills.get(ids);
    if (!rows) {
      rows = ids.map((id) => this.tables.Skill[id]!);
      this.skills.set(ids, rows);
    }
    return rows;
  }

  /** What a level of a skill adds, and what the next one costs. */
  getUpgrade(skill: string, level: number): SkillUpgradeCfg | undefined {
    return this.upgrades.get(`${skill}:${level}`);
  }
}
