import type { PetFightDTO } from '#framework/net/messages.generated';
import type { Strength } from '#tables/balance/curve';
import type { PetChangeCfg } from '#tables/pet/PetChangeCfg';
import type { Hero } from './Hero';
import type { PetGrowth, Realm } from './Realm';
import { Unit } from './Unit';

/** The pet of a hero. It has the hero's strength, and nothing attacks it. */
export class Pet extends Unit {
  override readonly isTarget = false;

  constructor(
    private readonly realm: Realm,
    readonly driver: Hero,
    /** Table row of the pet's current appearance. */
    public row: PetChangeCfg,
  ) {
    super(realm.nextId(), 1);
  }

  get team(): number {
    return this.driver.team;
  }

  get strength(): Strength {
    return this.driver.strength;
  }

  private get growth(): PetGrowth {
    return this.realm.petOf(this.driver.stored);
  }

  /** Energy that the hero gains with each cast that hits. */
  get energy(): number {
    return this.row.energy * (1 + this.growth.energyBonus);
  }

  /** Returns 1 for skills that the pet's level has unlocked, else 0. */
  override getSkillLevel(skill: string): number {
    const slot = this.row.skill.indexOf(skill) + 1;
    return Number(this.growth.level >= (this.realm.petSkillLevels[slot] ?? Infinity));
  }

  override die(): void {}

  toRecord(now: number): PetFightDTO {
    const { id, row, driver } = this;
    return {
      id,
      templateId: row.id,
      name: row.name,
      level: this.growth.level,
      curHp: 1,
      maxHp: 1,
      faceTo: 0,
      pos: this.place.cellAt(now),
      ownerId: driver.id,
    };
  }
}
