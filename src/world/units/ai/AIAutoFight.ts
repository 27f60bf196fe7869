import type { SkillVO } from '../../combat/SkillVO';

/** Which skill a unit casts next. Whoever gets a skill has to cast it: its cooldown runs from then on. */
export const AIAutoFight = {
  /** A plain blow; the first in the list is preferred. */
  getGeneralAttackSkill(
    skills: readonly SkillVO[],
    distance: number,
    now: number,
  ): SkillVO | undefined {
    return skills.find(
      (skill) =>
        skill.cfg.isGeneralAttack &&
        skill.cfg.isPositive &&
        skill.checkDist(distance) &&
        skill.cast(now),
    );
  },

  /** Anything but a plain blow; the last in the list is preferred. */
  getUseableSkill(skills: readonly SkillVO[], distance: number, now: number): SkillVO | undefined {
    return skills.findLast(
      (skill) => !skill.cfg.isGeneralAttack && skill.checkDist(distance) && skill.cast(now),
    );
  },

  /** From how near all skills can be cast; without any the unit need not go nearer. */
  checkDistance(skills: readonly SkillVO[]): number {
    return shortestReach(skills.filter(({ cfg }) => cfg.isPositive));
  },
};

export const shortestReach = (skills: readonly SkillVO[]): number =>
  Math.min(...skills.map(({ cfg }) => cfg.distanceValid));
