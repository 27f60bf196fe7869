import type { Battlefield } from './Battlefield';
import { strikeAlone } from './casting';
import { HERO_SPEED, type Hero } from './Hero';
import { Monster } from './Monster';
import type { Pet } from './Pet';
import { approach, changeSide, pursue } from './pursuit';
import type { Unit } from './Unit';

/** Distance in pixels from which a pet runs after its hero, and at which it stops beside it */
const PET_DISTANCE = 240;
const PET_ASIDE = 90;
/** Time between two attacks of a pet. They are rare, because fights are planned for heroes alone. */
const PET_RESTS_MS = 5000;

/**
 * Controls a hero without a client. It attacks the nearest monster, as a player's hero does, or else the nearest
 * opponent.
 */
export class Brain {
  protected enemy: Unit | undefined;
  private petRestsUntil = 0;
  private petMovesNext = false;

  /** With a group, the hero attacks only monsters of that group, and waits for them to respawn. */
  constructor(private readonly group?: number) {}

  act(field: Battlefield, hero: Hero): void {
    this.leadPet(field, hero);
    if (hero.isStunned(field.now) || hero.place.isWalking(field.now)) return;
    if (!this.enemy?.isAlive || !field.units.has(this.enemy.id)) {
      this.enemy = this.findEnemy(field, hero);
    }
    const { enemy } = this;
    const skill = enemy && pursue(field, hero, enemy, hero.row.skill, HERO_SPEED);
    if (skill) strikeAlone(field, hero, skill, enemy);
  }

  /** Lets the hero's pet attack the same enemy from time to time, or follow the hero. */
  private leadPet(field: Battlefield, { pet, place }: Hero): void {
    const { now } = field;
    if (!pet || now < this.petRestsUntil || pet.place.isWalking(now)) return;
    if (this.enemy?.isAlive) {
      this.letPetFight(field, pet, this.enemy);
      return;
    }
    const { x, y } = place.at(now);
    const from = pet.place.at(now);
    if (Math.hypot(x - from.x, y - from.y) < PET_DISTANCE) return;
    approach(field, pet, { x: x + Math.sign(from.x - x) * PET_ASIDE, y }, HERO_SPEED);
  }

  /** Lets a pet attack an enemy. Beside a boss, it changes its place between two attacks. */
  private letPetFight(field: Battlefield, pet: Pet, enemy: Unit): void {
    if (enemy.isLarge && this.petMovesNext) changeSide(field, pet, enemy, HERO_SPEED);
    else {
      const learned = pet.row.skill.filter((skill) => pet.getSkillLevel(skill) > 0);
      const skill = pursue(field, pet, enemy, learned, HERO_SPEED);
      if (!skill) return;
      strikeAlone(field, pet, skill, enemy);
    }
    this.petMovesNext = !this.petMovesNext;
    this.petRestsUntil = field.now + (enemy.isLarge ? PET_RESTS_MS / 2 : PET_RESTS_MS);
  }

  protected findEnemy(field: Battlefield, hero: Hero): Unit | undefined {
    return (
      field.findNearestEnemy(hero, Monster, this.group) ??
      (this.group ? undefined : field.findNearestEnemy(hero))
    );
  }

  /** Called when the hero has been attacked. */
  struckBy(_attacker: Unit): void {}
}
