import type { SkillVO } from '../../combat/SkillVO';

/**
 * Which skill a unit casts next. Whoever gets a skill has to cast it: its cooldown runs from then on. Fighters ask every
 * frame, so the search makes nothing.
 */
export const AIAutoFight = {
  /** A plain blow; the first in the list is preferred. */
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

  /** Whether it is worth finding out how far away the target is. */
  isAnythingReady(skills: readonly SkillVO[], now: number): boolean {
    for (const skill of skills) if (skill.isReady(now) && !skill.cfg.isGeneralAttack) return true;
    return false;
  },

  /** Anything but a plain blow; the last in the list is preferred. */
  getUseableSkill(skills: readonly SkillVO[], distance: number, now: number): SkillVO | undefined {
    for (let i = skills.length - 1; i >= 0; i--) {
      const skill = skills[i]!;
      if (!skill.cfg.isGeneralAttack && skill.checkDist(distance) && skill.cast(now)) return skill;
    }
    return undefined;
  },

  /** From how near all skills can be cast; without any the unit need not go nearer. */
  checkDistance(skills: readonly SkillVO[]): number {
    return shortestReach(skills.filter(({ cfg }) => cfg.isPositive));
  },
};

export const shortestReach = (skills: readonly SkillVO[]): number =>
  Math.min(...skills.map(({ cfg }) => cfg.distanceValid));
