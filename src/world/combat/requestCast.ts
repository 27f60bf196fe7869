import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import type { SkillCfg } from '#tables/skill/SkillCfg';
import type { GUnit } from '../units/GUnit';

/** Requests the server's permission to cast a skill at a target. */
export function requestCast(unit: GUnit, cfg: SkillCfg, aim: GUnit): void {
  getProxySync(ServiceId.SKILL)?.skillReady_C2S({
    attackerId: unit.guid,
    skillType: cfg.id,
    targetPoint: { x: aim.x, y: aim.y },
    targetId: aim.guid,
  });
}
