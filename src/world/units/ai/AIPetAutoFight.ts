import { getDist } from '#framework/util/geometry';
import type { SkillVO } from '../../combat/SkillVO';
import type { GUnit } from '../GUnit';
import { shortestReach } from './AIAutoFight';

/** The skill is cast at whoever casts it; for pets that is the owner. */
export const AT_CASTER = 1;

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
        (skill.cfg.mainTarget !== AT_CASTER || skill.checkDist(toOwner)) &&
        skill.checkDist(toTarget) &&
        skill.cast(now),
    );
  },

  checkDistance(skills: readonly SkillVO[]): number {
    return shortestReach(skills.filter(({ cfg }) => cfg.isPet));
  },
};
