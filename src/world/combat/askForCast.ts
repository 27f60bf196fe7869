import type { SkillCfg } from '#tables/skill/SkillCfg';
import { getSkillService } from '../services';
import type { GUnit } from '../units/GUnit';
import { MainTarget } from './SkillManager';

/** Asks the server to let a unit cast. Some skills are always cast at the caster itself. */
export function askForCast(unit: GUnit, cfg: SkillCfg, target: GUnit): void {
  const aim = cfg.mainTarget === MainTarget.CASTER ? unit : target;
  getSkillService()?.skillReady_C2S({
    attackerId: unit.guid,
    skillType: cfg.id,
    targetPoint: { x: aim.x, y: aim.y },
    targetId: aim.guid,
  });
}
