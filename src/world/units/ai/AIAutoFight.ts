import type { SkillVO } from '../../combat/SkillVO';

/**
 * Chooses the next skill of a unit. That starts the skill's cooldown, so the caller has to cast it. Nothing is
 * allocated, because fighters call this in every frame.
 */
export const AIAutoFight = {
  /** Returns the first basic attack in the list that is ready and reaches the target. */
  getGeneralAttackSkill(
    skills: readonly SkillVO[],
    distance: number,
    now: number,
  ): SkillVO | undefined {
    for (const skill of skills) {
      const { isGeneralAttack, isPositive } = skill.cfg;
      if (isGeneralAttack && isPositive && skill.checkDist(distance) && skill.cast(now)) {
        return skill;
      }
    }
    return undefined;
  },

  /**
   * Returns whether a skill other than a basic attack is ready. If not, callers needn't calculate the distance to the
   * target.
   */
  isAnythingReady(skills: readonly SkillVO[], now: number): boolean {
    for (const skill of skills) if (skill.isReady(now) && !skill.cfg.isGeneralAttack) return true;
    return false;
  },

  /** Returns the last skill in the list that is ready and reaches the target, except for basic attacks. */
  getUseableSkill(skills: readonly SkillVO[], distance: number, now: number): SkillVO | undefined {
    for (let i = skills.length - 1; i >= 0; i--) {
      const skill = skills[i]!;
      if (!skill.cfg.isGeneralAttack && skill.checkDist(distance) && skill.cast(now)) return skill;
    }
    return undefined;
  },

  /** Returns the distance from which all skills reach their target; infinite without any skills. */
  checkDistance(skills: readonly SkillVO[]): number {
    return shortestReach(skills.filter(({ cfg }) => cfg.isPositive));
  },
};

export const shortestReach = (skills: readonly SkillVO[]): number =>
  Math.min(...skills.map(({ cfg }) => cfg.distanceValid));
