import { recyclable } from '#framework/core/recyclable';
import { singleton } from '#framework/core/singleton';
import type { SkillCfg } from '#tables/skill/SkillCfg';
import { FightController } from '../units/FightController';
import type { GUnit } from '../units/GUnit';

/** One cast: who casts what at whom. Units are kept by their guids, because they may leave the map meanwhile. */
export class SkillContext {
  /** The caster's guid. */
  cid = 0;
  /** The guid of the main target, which the cast may change. */
  tid: number | undefined;
  skillCfg!: SkillCfg;
  /** Whom the last hit has taken. */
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
