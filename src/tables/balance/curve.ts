/**
 * How strong everybody is at a level, what a level costs and what a victory brings: the one curve on which all content
 * lies.
 */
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
  /** Shares of the damage. */
  critAdd?: number;
  critReduce?: number;
  harmAdd?: number;
  harmReduce?: number;
}

/** What a hero has of its own. */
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

/** How many plain blows a monster of the fields endures from a hero who has grown as expected: few at first. */
const monsterEndures = (level: number): number => 12 - 30 / (level + 4);

/** The same of a boss, and how many of its blows such a hero endures: the first ones are no match for it. */
const bossEndures = (level: number): number => Math.min(50, 40 + level / 4);
const heroEndures = (level: number): number => Math.max(20, 31 - level / 4);

/**
 * A monster of the fields takes longer to slay for a hero who has not grown, but it is no danger: such a hero endures
 * sixty blows.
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

/** A boss of a stage. It asks for the growth that its level makes possible, in attack and defence. */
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

/** They hit as often as heroes evade and the other way round, so that neither has the better of it. */
const evading = (hero: Strength): Strength => ({ ...hero, hit: hero.dodge, dodge: hero.hit });

/** The experience that leads from a level to the next. */
export function experienceAt(level: number): number {
  return 10 * Math.round((killsAt(level) * experienceOf(level)) / 10);
}

/** What a monster leaves to the hero who has slain it. */
export const experienceOf = (level: number): number => Math.round(heroAt(level).atk / 4);
export const coinsOf = (level: number): number => Math.round(heroAt(level).atk / 2);

/** What a hero earns from monsters while it is at a level. */
export const coinsAt = (level: number): number => killsAt(level) * coinsOf(level);

function rounded(strength: Strength): Strength {
  const entries = Object.entries(strength).map(([name, value]) => [name, Math.round(value)]);
  return Object.fromEntries(entries);
}
