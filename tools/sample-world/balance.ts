/**
 * How strong everybody is at a level. A monster falls in about eight plain blows of a hero of its level, and the hero in
 * about sixty of its own.
 */
export interface Strength {
  hp: number;
  atk: number;
  def: number;
}

export const MAX_LEVEL = 60;

export function heroAt(level: number): Strength {
  const steps = level - 1;
  return { hp: 600 + 120 * steps, atk: 10 + 4 * steps, def: 5 + 2 * steps };
}

export function monsterAt(level: number): Strength {
  const hero = heroAt(level);
  const blow = hero.hp / 60;
  return { hp: 6 * hero.atk, atk: Math.round(hero.def + blow), def: Math.round(hero.atk / 5) };
}

/** The experience that leads from a level to the next. */
export function experienceAt(level: number): number {
  return Math.round(3 * level ** 1.8) * 10;
}

/** What a monster leaves to the hero who has slain it. */
export function experienceOf(monsterLevel: number): number {
  return 10 + Math.round(experienceAt(monsterLevel) / 15);
}
