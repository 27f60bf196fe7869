import type { PetFightDTO } from '#framework/net/messages.generated';
import type { PetChangeCfg } from '#tables/pet/PetChangeCfg';
import type { Strength } from '#tools/sample-world/balance';
import type { Hero } from './Hero';
import type { Realm } from './Realm';
import { Unit } from './Unit';

interface FighterOptions {
  strength: Strength;
  skills: readonly string[];
  /** The hero's own unless another one is given. */
  team?: number;
}

/** Someone whom a hero's client plays besides the hero: a robot of its party, or its opponent in an arena. */
export class Fighter extends Unit {
  readonly team: number;
  private readonly skills: readonly string[];

  constructor(
    id: number,
    readonly driver: Hero,
    { strength, skills, team = driver.team }: FighterOptions,
  ) {
    super(id, strength);
    this.skills = skills;
    this.team = team;
  }

  override getSkillLevel(skill: string): number {
    return Number(this.skills.includes(skill));
  }

  override fall(): void {}
}

/** The hero's pet strikes as hard as the hero does, and nobody hurts it. */
export class Pet extends Fighter {
  override readonly isTarget = false;

  constructor(
    realm: Realm,
    hero: Hero,
    readonly row: PetChangeCfg,
  ) {
    super(realm.nextId(), hero, { strength: hero.strength, skills: row.skill });
  }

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
