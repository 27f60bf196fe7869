import type { PetFightDTO } from '#framework/net/messages.generated';
import type { Strength } from '#tables/balance/curve';
import type { PetChangeCfg } from '#tables/pet/PetChangeCfg';
import type { Hero } from './Hero';
import type { Realm } from './Realm';
import { Unit } from './Unit';

/** The hero's pet strikes as hard as the hero does, and nobody hurts it. */
export class Pet extends Unit {
  override readonly isTarget = false;

  constructor(
    realm: Realm,
    readonly driver: Hero,
    readonly row: PetChangeCfg,
  ) {
    super(realm.nextId(), 1);
  }

  get team(): number {
    return this.driver.team;
  }

  get strength(): Strength {
    return this.driver.strength;
  }

  override getSkillLevel(skill: string): number {
    return Number(this.row.skill.includes(skill));
  }

  override fall(): void {}

  toRecord(now: number): PetFightDTO {
    const { id, row, driver } = this;
    return {
      id,
      templateId: row.id,
      name: row.name,
      level: 1,
      curHp: 1,
      maxHp: 1,
      faceTo: 0,
      pos: this.place.cellAt(now),
      ownerId: driver.id,
    };
  }
}
