/*
 * Replaces the immediate hit of the base class with a projectile that delivers it on landing.
 */
import { efDecodeMulti } from '#tables/skill/effectEntry';
import { SkillContext } from '../SkillContext';
import { Flight } from './Flight';
import { OpBase } from './OpBase';

/** Throws a projectile at the target with each hit. */
export class Op11 extends OpBase {
  protected override onfire({ cid, tid, skillCfg, caster, mainTarget }: SkillContext): void {
    if (!caster || !mainTarget) return;
    const [effect] = this.isPlayEffect(caster) ? efDecodeMulti(skillCfg.skillEf) : [];
    // The flight needs a context of its own, because it recycles it when it ends, which may be
    // long after this cast.
    new Flight(SkillContext.getInstance(cid, tid, skillCfg), caster, mainTarget, effect?.name);
  }
}
