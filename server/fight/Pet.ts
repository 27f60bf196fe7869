import type { PetFightDTO } from '#framework/net/messages.generated';
import type { Strength } from '#tables/balance/curve';
import type { PetChangeCfg } from '#tables/pet/PetChangeCfg';
import type { Hero } from './Hero';
import type { PetGrowth, Realm } from './Realm';
import { Unit } from './Unit';

/** The hero's pet strikes as hard as the hero does, and nobody hurts it. */
export class Pet extends Unit {
  override readonly isTarget = false;

  constructor(
    private readonly realm: Realm,
    readonly driver: Hero,
    /** The look that it has on. */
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

  /** What the hero gains with each cast that hits. */
  get energy(): number {
    return this.row.energy * (1 + this.growth.energyBonus);
  }

  /** Its level opens one after the other. */
  override getSkillLevel(skill: string): number {
    const slot = this.row.skill.indexOf(skill) + 1;
    return Number(this.growth.level >= (this.realm.petSkillLevels[slot] ?? Infinity));
  }

  override fall(): void {}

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
