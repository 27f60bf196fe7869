/*
 * Upgrades the hero's skills for coins, at most to the level of the hero. Request 1305 first gets
 * a plan from `planOne` or `planAll`, which holds the raised skills and their total price. Only
 * then are the coins taken, the new levels stored and the gained levels counted. The strength and
 * the goal for skill levels read the same stored levels through `skillsOf`.
 */
import type { SkillDTO } from '#framework/net/messages.generated';
import { skillsOf } from '#server/fight/skills';
import type { Game, ServerFeature } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { ok, refuse } from '#server/rules/refuse';
import { Currency } from '#tables/items/Currency';
import { TaskEvent } from '#tables/task/TaskEvent';

const Refusal = {
  NOTHING_TO_RAISE: 2006,
  HIGHEST_LEVEL: 2007,
  NOT_LEARNED: 2055,
  ABOVE_HERO: 2056,
} as const;

const ONE_SKILL = 1;

/** Skills of the hero with their levels. */
export const skills = (game: Game): ServerFeature => {
  const { goods, actionCounter, goals, maps, strength, tables } = game;
  const getLevel = ({ skillType, level }: SkillDTO) => maps.realm.getUpgrade(skillType, level);

  strength.add((player) =>
    skillsOf(tables, player.stored).map((skill) => ({ power: getLevel(skill)?.combatPower ?? 0 })),
  );
  actionCounter.listen('reachedLevel', (player) => {
    player.push(1300, { skillDTO: skillsOf(tables, player.stored) });
  });

  goals.measure(TaskEvent.SKILL_LEVELS, {
    deed: 'raisedSkill',
    reached: (player) => skillsOf(tables, player.stored).reduce((sum, { level }) => sum + level, 0),
  });

  /** Returns the error code if a skill can't be upgraded for another reason than the price. */
  function findObstacle(player: Player, skill: SkillDTO): number | undefined {
    // A skill may reach the hero's level but not pass it: at hero level 9, a skill of level 8 can
    // still rise.
    if (skill.level >= player.role.level) return Refusal.ABOVE_HERO;
    // The last level is the one after which the table has no row.
    return getLevel({ ...skill, level: skill.level + 1 }) ? undefined : Refusal.HIGHEST_LEVEL;
  }

  /** Returns all upgrades that the coins pay for, always the lowest skill first, and their price. */
  function planAll(player: Player): { raised: SkillDTO[]; coins: number } {
    const all = skillsOf(tables, player.stored);
    const raised = new Set<SkillDTO>();
    const owned = goods.count(player, Currency.COIN);
    let coins = 0;
    for (;;) {
      // Sorted again in each round, because the round before has raised a skill. The sort is
      // stable, so skills of equal level keep the order of `skillsOf`. A skill that is too dear is
      // passed over for the next one that the remaining coins cover.
      const next = all
        .sort((one, other) => one.level - other.level)
        .find((skill) => !findObstacle(player, skill) && coins + getLevel(skill)!.coin <= owned);
      if (!next) return { raised: [...raised], coins };
      coins += getLevel(next)!.coin;
      // Changes the listed object itself, so the set holds a skill once, with its final level,
      // however often it rises.
      next.level++;
      raised.add(next);
    }
  }

  /** Returns the error code for a request to upgrade all skills when none can be upgraded. */
  function whyNone(player: Player): number {
    const obstacles = skillsOf(tables, player.stored).map((skill) => findObstacle(player, skill));
    // A skill without an obstacle can only have lacked coins.
    if (obstacles.some((obstacle) => obstacle === undefined)) return Refusal.NOTHING_TO_RAISE;
    return obstacles.find((obstacle) => obstacle === Refusal.ABOVE_HERO) ?? Refusal.HIGHEST_LEVEL;
  }

  // Leaves the price unchecked, since `goods.take` refuses when the coins are short. A single
  // skill therefore gets another error code for this than `NOTHING_TO_RAISE`.
  function planOne(player: Player, wanted: string): { raised: SkillDTO[]; coins: number } {
    const skill = skillsOf(tables, player.stored).find(({ skillType }) => skillType === wanted);
    if (!skill) refuse(Refusal.NOT_LEARNED);
    const obstacle = findObstacle(player, skill);
    if (obstacle) refuse(obstacle);
    return { raised: [{ ...skill, level: skill.level + 1 }], coins: getLevel(skill)!.coin };
  }

  return {
    answers: {
      1300: (player) => ({ skillDTO: skillsOf(tables, player.stored) }),

      1305: (player, { type, skillId = '' }) => {
        const { raised, coins } = type === ONE_SKILL ? planOne(player, skillId) : planAll(player);
        if (raised.length === 0) refuse(whyNone(player));
        // Comes before the levels are stored, so a refusal for lack of coins leaves them as they
        // were.
        goods.take(player, [[Currency.COIN, coins]]);
        const { stored } = player;
        // Reads the old levels again, because the plan already holds the new ones. The difference
        // is what gets counted: 4 for a skill that goes from level 1 to 5.
        for (const before of skillsOf(tables, stored)) {
          const { skillType } = before;
          const after = raised.find((skill) => skill.skillType === skillType);
          if (!after) continue;
          stored.skills = { ...stored.skills, [skillType]: after.level };
          actionCounter.report(player, 'raisedSkill', skillType, after.level - before.level);
        }
        player.after(() => strength.refresh(player));
        return { ...ok, skillDTOs: raised };
      },
    },
  };
};
