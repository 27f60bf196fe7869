import type { Battlefield } from './Battlefield';
import { strikeAlone } from './casting';
import { HERO_SPEED, type Hero } from './Hero';
import { Monster } from './Monster';
import { pursue } from './pursuit';
import type { Unit } from './Unit';

/**
 * Controls a hero without a client. It attacks the nearest monster, as a player's hero does, or else the nearest
 * opponent.
 */
export class Brain {
  protected enemy: Unit | undefined;

  /** With a group, the hero attacks only monsters of that group, and waits for them to respawn. */
  constructor(private readonly group?: number) {}

  act(field: Battlefield, hero: Hero): void {
    if (hero.isStunned(field.now) || hero.place.isWalking(field.now)) return;
    if (!this.enemy?.isAlive || !field.units.has(this.enemy.id)) {
      this.enemy = this.findEnemy(field, hero);
    }
    const { enemy } = this;
    const skill = enemy && pursue(field, hero, enemy, hero.row.skill, HERO_SPEED);
    if (skill) strikeAlone(field, hero, skill, enemy);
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
