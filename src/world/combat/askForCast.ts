import type { SkillCfg } from '#tables/skill/SkillCfg';
import { getSkillService } from '../services';
import type { GUnit } from '../units/GUnit';

/** Asks the server to let a unit cast a skill at somebody. */
export function askForCast(unit: GUnit, cfg: SkillCfg, aim: GUnit): void {
  getSkillService()?.skillReady_C2S({
    attackerId: unit.guid,
    skillType: cfg.id,
    targetPoint: { x: aim.x, y: aim.y },
    targetId: aim.guid,
  });
}
