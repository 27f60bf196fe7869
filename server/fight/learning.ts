/*
 * Answers requests for a hero's skill list and for raising skills with coins. Both ways of raising
 * return the changed skills or a refusal number, which the handler tells apart by type. Raising
 * everything repeats the single raise, so both share its checks and payment.
 */
import type { SkillDTO } from '#framework/net/messages.generated';
import type { Battlefield } from './Battlefield';
import type { Hero } from './Hero';
import type { Handlers } from './messages';

const Refusal = {
  TOO_FEW_COINS: 1001,
  NOTHING_TO_RAISE: 2006,
  HIGHEST_LEVEL: 2007,
  NOT_LEARNED: 2055,
  ABOVE_HERO: 2056,
} as const;

const ONE_SKILL = 1;

/** The hero's skills and their levels. */
export const learning: Handlers = {
  1300: (field, hero) => field.tell(hero, 1300, { skillDTO: hero.skills }),

  1305: (field, hero, { type, skillId = '' }) => {
    const raised = type === ONE_SKILL ? raise(field, hero, skillId) : raiseAll(field, hero);
    if (typeof raised === 'number') {
      field.tell(hero, 1305, { code: { ok: false, code: raised } });
      return;
    }
    field.tell(hero, 1305, { code: { ok: true }, skillDTOs: raised });
    field.tell(hero, 1014, { coin: hero.stored.coin });
  },
};

/** Raises a skill by a level, or tells why that cannot be. */
function raise(field: Battlefield, hero: Hero, skill: string): SkillDTO[] | number {
  const { stored } = hero;
  const level = hero.skills.find(({ skillType }) => skillType === skill)?.level;
  // A level of 0 counts as not learned, like a missing skill.
  if (!level) return Refusal.NOT_LEARNED;
  if (level >= hero.level) return Refusal.ABOVE_HERO;
  if (!field.realm.getUpgrade(skill, level + 1)) return Refusal.HIGHEST_LEVEL;
  // The price stands in the row of the current level: going from 3 to 4 costs the coins of row 3.
  const { coin } = field.realm.getUpgrade(skill, level)!;
  if (coin > stored.coin) return Refusal.TOO_FEW_COINS;
  stored.coin -= coin;
  stored.skills = { ...stored.skills, [skill]: level + 1 };
  return [{ skillType: skill, level: level + 1 }];
}

/** Raises the lowest skill again and again, for as long as the coins last. */
function raiseAll(field: Battlefield, hero: Hero): SkillDTO[] | number {
  const raised = new Set<string>();
  for (;;) {
    // The search itself raises: it stops at the first skill that succeeds and passes over refused
    // ones. Levels have changed by the next round, hence the new sort.
    const skill = hero.skills
      .sort((one, other) => one.level - other.level)
      .find(({ skillType }) => typeof raise(field, hero, skillType) !== 'number');
    if (!skill) break;
    raised.add(skill.skillType);
  }
  if (raised.size === 0) return Refusal.NOTHING_TO_RAISE;
  return hero.skills.filter(({ skillType }) => raised.has(skillType));
}
