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

/** Progress of a hero's pet. */
export interface PetGrowth {
  level: number;
  /** Share by which the pet increases the energy that the hero gains: 0.2 means 20 % more. */
  energyBonus: number;
}
const NEW_PET: PetGrowth = { level: 1, energyBonus: 0 };

/** Callbacks through which the fights read from the rest of the server and report to it. */
export interface FightListener {
  /** Returns the attributes of a role in a fight. By default, only its level counts. */
  attributesOf?(role: StoredRole): Attributes;
  /** Called when a hero has killed a monster, before its drops are created. */
  killed?(field: Battlefield, hero: Hero, monster: Monster): void;
  /** Called when a hero has picked up drops, including money and experience. */
  found?(hero: Hero, goods: readonly ItemCount[]): void;
}

/** Unit ids that the server never assigns, because each client uses them for two units of its own. */
const CLIENT_UNIT_IDS: readonly number[] = [10_000, 10_001];

/** Data that all maps of a server share: tables, time, random numbers, and ids of units without a role. */
export class Realm {
  private lastId = 0;
  /** Table rows of skill levels, by skill id and level, joined with a colon. */
  private readonly upgrades = new Map<string, SkillUpgradeCfg>();
  /**
   * Skills whose ids are listed in the table row of a monster or a role, by that list. Kept to avoid repeated look-ups.
   */
  private readonly skills = new WeakMap<readonly string[], readonly SkillCfg[]>();
  /** Returns the progress of a role's pet. The feature for pets replaces it. */
  petOf: (role: StoredRole) => PetGrowth = () => NEW_PET;
  /** Levels at which a pet learns its skills, by number of the skill. */
  readonly petSkillLevels: Table<number>;

  constructor(
    readonly tables: FightTables,
    readonly now: () => number,
    /** Returns a random number from 0 to below 1. */
    readonly random: () => number,
    readonly listener: FightListener = {},
  ) {
    for (const row of Object.values(tables.SkillUpgrade)) {
      this.upgrades.set(`${row!.skillid}:${row!.level}`, row!);
    }
    this.petSkillLevels = getSkillLevels(Object.values(tables.PetUpgrade) as PetUpgradeCfg[]);
  }

  /** Returns a new unit id. Ids of roles are far larger. */
  nextId(): number {
    do this.lastId++;
    while (CLIENT_UNIT_IDS.includes(this.lastId));
    return this.lastId;
  }

  /** Returns the attributes of a role in a fight. */
  attributesOf(stored: StoredRole): Attributes {
    const { job, level } = stored.role;
    const ownValues = () => ({ ...noAttributes, ...this.tables.Role[`${job}${level}`]! });
    return this.listener.attributesOf?.(stored) ?? ownValues();
  }

  /** Returns the skills whose ids are listed in another table row, such as that of a monster. */
  getSkills(ids: readonly string[]): readonly SkillCfg[] {
    let rows = this.skills.get(ids);
    if (!rows) {
      rows = ids.map((id) => this.tables.Skill[id]!);
      this.skills.set(ids, rows);
    }
    return rows;
  }

  /** Returns the row of a skill level, with its effect and the price of the next level. */
  getUpgrade(skill: string, level: number): SkillUpgradeCfg | undefined {
    return this.upgrades.get(`${skill}:${level}`);
  }
}
