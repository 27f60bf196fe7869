import { Core } from '#framework/core/Core';
import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { MapManager } from '../map/MapManager';
import { ShakeManage } from '../render/view/shakes/ShakeManage';
import { Domain } from '../units/Domain';
import type { GUnit } from '../units/GUnit';
import type { SkillContext } from './SkillContext';
import { DamageType, SkillManager } from './SkillManager';

/**
 * Reports the units that a cast hits to the server, if this client is responsible for the caster and a target is alive.
 */
export function trySendRealFire(context: SkillContext): void {
  const { caster, skillCfg } = context;
  if (!caster || !isSendRealSkill(caster, context.tid)) return;
  const targets = listTargets(context, caster);
  if (!targets.some((unit) => unit.hp > 0)) return;
  if (!Core.isPveScene) {
    getProxySync(ServiceId.SKILL)?.skillReal_C2S({
      attackerId: caster.guid,
      skillType: skillCfg.id,
      targetIds: targets.map((unit) => unit.guid),
    });
  }
  if (shakesGround(caster)) singleton(ShakeManage).shakeStage(skillCfg.shake);
}

/** Returns whether the unit's hits shake the ground: only those of the player's hero and of bosses do. */
export const shakesGround = ({ guid, isBoss }: GUnit): boolean => guid === Core.hero?.id || isBoss;

/**
 * Lists the units that are hit. The unit at which the cast was aimed comes first, even if the skill chooses another
 * main target.
 */
function listTargets(context: SkillContext, caster: GUnit): GUnit[] {
  const { mainTarget, skillCfg } = context;
  const isAimed = mainTarget && mainTarget !== caster && skillCfg.damageType !== DamageType.HELP;
  const targets = isAimed ? [mainTarget] : [];
  SkillManager.getTargets(context);
  for (const unit of context.targets) {
    if (targets.length >= skillCfg.maxTarget) break;
    if (unit !== caster && !targets.includes(unit)) targets.push(unit);
  }
  return targets;
}

/** Returns whether this client reports the caster's hits. */
function isSendRealSkill({ type, ownerId }: GUnit, targetId: number | undefined): boolean {
  const heroId = Core.hero?.id;
  if (ownerId === heroId || type === Domain.ARENA_PLAYER) return true;
  if (targetId === heroId && type !== Domain.PLAYER && type !== Domain.PET) return true;
  return MapManager.rules.answersForAll?.() ?? false;
}
