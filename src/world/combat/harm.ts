import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import type { HarmDTO } from '#framework/net/messages.generated';
import { type EffectEntry, efDecode } from '#tables/skill/effectEntry';
import type { SkillCfg } from '#tables/skill/SkillCfg';
import { MapManager } from '../map/MapManager';
import { getFaceTo8$ } from '../render/FaceToUtils';
import { AIManager } from '../units/ai/AIManager';
import { ControlState } from '../units/control/UnitEntity';
import { FightController } from '../units/FightController';
import type { GUnit } from '../units/GUnit';
import { AniController, Place } from './AniController';
import { DmgEffect } from './numbers/DmgEffect';
import { DmgInfo, Harm } from './numbers/DmgInfo';

/** Horizontal distance of a hit effect from the centre of the body, as a share of the chest's height */
const HIT_SIDE = 0.45;

/** Share of the way to the attacker by which a player hops away after a skill's hit */
const THROWN_BACK = -0.6;

/** Shows the results of a hit. Hits that don't involve the hero's side are not shown. */
export function doHarmList(
  harms: readonly HarmDTO[],
  caster: GUnit | undefined,
  skill?: SkillCfg,
): void {
  if (!caster) return;
  const effect = efDecode(skill?.hitEf);
  const heroId = Core.hero?.id;
  const isOwn = caster.ownerId === heroId;
  for (const { targetId, type, value, dead } of harms) {
    const isHero = targetId === heroId;
    if (isHero && caster.isRole && type !== Harm.HEAL) hitBack(caster, value);
    const target = singleton(FightController).getEntity(targetId);
    if (isHurt(type)) target?.gestures.bend();
    // Skills throw players back, so that duels keep moving.
    if (target?.isRole && caster.isRole && isHurt(type) && skill && !skill.isGeneralAttack) {
      target.gestures.hopTowards(caster, THROWN_BACK);
    }
    if (!target || (!isOwn && !isHero) || (type === Harm.HIT && value === 0)) continue;
    const kind = kindOf(type, caster, skill);
    singleton(DmgEffect).showEffect(DmgInfo.getInstance(kind, value, target, caster));
    if (isOwn && isHurt(type)) target.gestures.flash();
    if (effect) showHit(effect, caster, target);
    if (isOwn) target.setTitleVisible(true);
    // Monsters fall backwards, away from their attacker.
    if (dead && target.isMonster) target.faceTo = getFaceTo8$(target.seenAt, caster.seenAt);
  }
}

const isHurt = (type: number): boolean => type !== Harm.HEAL && type !== Harm.MISS;

/** Plays the effect of a hit. Effects at the chest appear on the attacker's side. */
function showHit({ count, name, loop }: EffectEntry, caster: GUnit, target: GUnit): void {
  const hit = AniController.playAniByType(count, name, target, loop);
  if (hit && count === Place.CHEST)
    hit.display.x -= HIT_SIDE * target.hurtY * Math.sign(caster.seenAt.x - target.seenAt.x);
}

/** Makes the hero turn to a player who attacks it. */
function hitBack(attacker: GUnit, harm: number): void {
  const ai = singleton(AIManager);
  ai.setThreat(attacker.guid, harm);
  // In a war, attacked heroes stop gathering, and stop heading for the boss.
  if (MapManager.rules.offersChoice && ai.goal && Core.unitEntity) {
    Core.unitEntity.target = undefined;
  }
  Core.unitEntity?.changeState(ControlState.STANDBY);
}

function kindOf(type: number, caster: GUnit, skill: SkillCfg | undefined): number {
  if (type !== Harm.HIT) return type;
  if (skill?.isCombined) return Harm.COMBINED_HIT;
  return caster.isPet ? Harm.PET_HIT : Harm.HIT;
}
