import { getDist } from '#framework/util/geometry';
import { MainTarget } from '../../combat/SkillManager';
import type { SkillVO } from '../../combat/SkillVO';
import type { GUnit } from '../GUnit';
import { shortestReach } from './AIAutoFight';

/** Which skill a pet casts next. */
export const AIPetAutoFight = {
  /** The last in the list is preferred. Pets fight only while their owner does. */
  getGeneralAttackSkill(
    skills: readonly SkillVO[],
    pet: GUnit,
    owner: GUnit,
    target: GUnit,
    now: number,
  ): SkillVO | undefined {
    const toOwner = getDist(pet, owner);
    const toTarget = getDist(pet, target);
    return skills.findLast(
      (skill) =>
        skill.cfg.isPet &&
        (skill.cfg.mainTarget !== MainTarget.CASTER || skill.checkDist(toOwner)) &&
        skill.checkDist(toTarget) &&
        skill.cast(now),
    );
  },

  checkDistance(skills: readonly SkillVO[]): number {
    return shortestReach(skills.filter(({ cfg }) => cfg.isPet));
  },
};
