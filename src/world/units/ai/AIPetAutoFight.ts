import { getDist } from '#framework/util/geometry';
import { MainTarget } from '../../combat/SkillManager';
import type { SkillVO } from '../../combat/SkillVO';
import type { GUnit } from '../GUnit';
import { shortestReach } from './AIAutoFight';

/** Chooses the next skill of a pet */
export const AIPetAutoFight = {
  /**
   * Returns the last skill in the list that is ready and reaches the target. Skills for the owner must reach the owner,
   * too.
   */
  getGeneralAttackSkill(
    skills: readonly SkillVO[],
    pet: GUnit,
    owner: GUnit,
    target: GUnit,
    now: number,
  ): SkillVO | undefined {
    const toOwner = getDist(pet, owner);
    const toTarget = getDist(pet, target);
    for (let i = skills.length - 1; i >= 0; i--) {
      const skill = skills[i]!;
      const { isPet, mainTarget } = skill.cfg;
      if (!isPet || !skill.checkDist(toTarget)) continue;
      if (mainTarget === MainTarget.CASTER && !skill.checkDist(toOwner)) continue;
      if (skill.cast(now)) return skill;
    }
    return undefined;
  },

  checkDistance(skills: readonly SkillVO[]): number {
    return shortestReach(skills.filter(({ cfg }) => cfg.isPet));
  },
};
