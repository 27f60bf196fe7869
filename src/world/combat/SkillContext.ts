import { recyclable } from '#framework/core/recyclable';
import { singleton } from '#framework/core/singleton';
import type { SkillCfg } from '#tables/skill/SkillCfg';
import { FightController } from '../units/FightController';
import type { GUnit } from '../units/GUnit';

/**
 * One cast of a skill, with its caster and targets. Units are stored as guids, because they may leave the map
 * meanwhile.
 */
export class SkillContext {
  /** The caster's guid. */
  cid = 0;
  /** Guid of the main target, which may change during the cast */
  tid: number | undefined;
  skillCfg!: SkillCfg;
  /** Units that the last hit of this cast affects */
  readonly targets: GUnit[] = [];

  declare recycle: () => void;

  static getInstance(cid: number, tid: number | undefined, skillCfg: SkillCfg): SkillContext {
    const context = recyclable(SkillContext);
    context.cid = cid;
    context.tid = tid;
    context.skillCfg = skillCfg;
    return context;
  }

  get caster(): GUnit | undefined {
    return singleton(FightController).getEntity(this.cid);
  }

  get mainTarget(): GUnit | undefined {
    return singleton(FightController).getEntity(this.tid);
  }

  onRecycle(): void {
    this.targets.length = 0;
  }
}
