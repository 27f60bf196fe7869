/** Strength of heroes and monsters, prices and rewards by level. All content is derived from these functions. */
import { growthAt } from './growthAt';
import { forceAt, killsAt } from './levels';

export interface Strength {
  hp: number;
  atk: number;
  def: number;
  crit: number;
  critDef: number;
  hit: number;
  dodge: number;
  /** Share by which critical hits of the unit deal more damage. The fields below are shares of the damage, too. */
  critAdd?: number;
  critReduce?: number;
  harmAdd?: number;
  harmReduce?: number;
}

/** Returns a hero's own attributes by level, without any upgrades. */
export function heroAt(level: number): Strength {
  const force = forceAt(level);
  return rounded({
    hp: 30 * force,
    atk: force,
    def: force / 2,
    crit: force / 10,
    critDef: force / 10,
    hit: force / 5,
    dodge: force / 10,
  });
}

/**
 * Number of ordinary attacks by a hero with the expected upgrades that a field monster survives. It rises quickly at
 * first.
 */
const monsterEndures = (level: number): number => 12 - 30 / (level + 4);

/**
 * Number of a hero's ordinary attacks that a boss survives. `heroEndures` is the number of the boss's attacks that the
 * hero survives. The first bosses are easy.
 */
const bossEndures = (level: number): number => Math.min(50, 40 + level / 4);
const heroEndures = (level: number): number => Math.max(20, 31 - level / 4);

/**
 * Returns the attributes of a field monster. Heroes without upgrades need longer to kill it, but survive sixty of its
 * attacks.
 */
export function monsterAt(level: number): Strength {
  const hero = heroAt(level);
  const def = hero.atk / 5;
  return rounded({
    ...evading(hero),
    hp: monsterEndures(level) * (growthAt(level) * hero.atk - def),
    atk: hero.def + hero.hp / 60,
    def,
  });
}

/**
 * Returns the attributes of a stage's boss. Only heroes with the upgrades in attack and defence that are possible at
 * this level can beat it.
 */
export function bossAt(level: number): Strength {
  const growth = growthAt(level);
  const entries = Object.entries(heroAt(level)).map(([name, value]) => [name, growth * value]);
  const hero = Object.fromEntries(entries) as Strength;
  const def = hero.atk / 5;
  return rounded({
    ...evading(hero),
    hp: bossEndures(level) * (hero.atk - def),
    atk: hero.def + hero.hp / heroEndures(level),
    def,
  });
}

/** Gives monsters the hit rate that matches the hero's dodge and vice versa, so that neither side has an advantage. */
const evading = (hero: Strength): Strength => ({ ...hero, hit: hero.dodge, dodge: hero.hit });

/** Returns the experience needed to reach the next level. */
export function experienceAt(level: number): number {
  return 10 * Math.round((killsAt(level) * experienceOf(level)) / 10);
}

/** Returns the experience for killing a monster. */
export const experienceOf = (level: number): number => Math.round(heroAt(level).atk / 4);
export const coinsOf = (level: number): number => Math.round(heroAt(level).atk / 2);

/** Returns the coins that a hero earns from monsters while it is at a level. */
export const coinsAt = (level: number): number => killsAt(level) * coinsOf(level);

function rounded(strength: Strength): Strength {
  const entries = Object.entries(strength).map(([name, value]) => [name, Math.round(value)]);
  return Object.fromEntries(entries);
}
