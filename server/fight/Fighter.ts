import type { Strength } from '#tables/balance/curve';
import type { Hero } from './Hero';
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
  readonly strength: Strength;
  private readonly skills: readonly string[];

  constructor(
    id: number,
    readonly driver: Hero,
    { strength, skills, team = driver.team }: FighterOptions,
  ) {
    super(id, strength.hp);
    this.strength = strength;
    this.skills = skills;
    this.team = team;
  }

  override getSkillLevel(skill: string): number {
    return Number(this.skills.includes(skill));
  }

  override fall(): void {}
}
