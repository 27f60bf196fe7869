import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, on } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  BuffAdd_S2C_Msg,
  BuffDelete_S2C_Msg,
  BuffHarm_S2C_Msg,
  GetSkillList_S2C_Msg,
  HarmDTO,
  HpChange_S2C_Msg,
  SkillReady_C2S_Msg,
  SkillReady_S2C_Msg,
  SkillReal_C2S_Msg,
  SkillReal_S2C_Msg,
  UpdateSkillCD_S2C_Msg,
  UpgradeSkill_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { showClientTips } from '#framework/tips/SystemTips';
import type { SkillCfg } from '#tables/skill/SkillCfg';
import { SkillDB } from '#tables/skill/SkillDB';
import { MapManager } from '../map/MapManager';
import { getFaceTo8$ } from '../render/FaceToUtils';
import { EmptyAttackAction } from '../units/actions/EmptyAttackAction';
import { EntityController } from '../units/control/EntityController';
import { MainUnitEntity } from '../units/control/MainUnitEntity';
import { ControlState } from '../units/control/UnitEntity';
import { Domain } from '../units/Domain';
import { FightController } from '../units/FightController';
import type { GUnit } from '../units/GUnit';
import { UnitState } from '../units/UnitState';
import { BossDamageProxy } from './BossDamageProxy';
import { BuffManager } from './BuffManager';
import { CombinedSkillEffect } from './CombinedSkillEffect';
import { showDuelTips } from './duelTips';
import { fightSettings } from './fightSettings';
import { doHarmList } from './harm';
import { highlightUnit } from './highlightUnit';
import { AttackAction } from './operators/AttackAction';
import { closeReviveDialogue } from './revive';
import { SkillContext } from './SkillContext';
import { SkillModel } from './SkillModel';
import { showNewSkill } from './showNewSkill';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.SKILL]: SkillService;
  }
}

const NOTHING_TO_UPGRADE = 2006;
/** Heights to which hero and pet leap in a joint skill, and the horizontal distance between them, in pixels */
const HERO_LEAP = 46;
const PET_LEAP = 84;
const PET_ASIDE = 92;
const Upgrade = { ALL: 0, ONE: 1 } as const;

const getUnit = (guid: number | undefined): GUnit | undefined =>
  singleton(FightController).getEntity(guid);
const getCfg = (skill: string | undefined): SkillCfg | undefined =>
  singleton(SkillDB).getSkillCfg(skill ?? '');

/**
 * Skills, hit points and buffs of all units. The client requests each cast, plays it, and reports which units it hits.
 * The server decides on the damage.
 */
export class SkillService extends Service {
  override onRegister(): void {
    super.onRegister();
    this.onReply(1300, this.getSkillList_S2C);
    this.onReply(1301, this.skillReady_S2C);
    this.onReply(1302, this.skillReal_S2C);
    this.onReply(1303, this.updateSkillCD_S2C);
    this.onReply(1304, this.hpChange_S2C);
    this.onReply(1305, this.upgradeSkill_S2C);
    this.onReply(1311, this.buffAdd_S2C);
    this.onReply(1313, this.buffDelete_S2C);
    this.onReply(1314, this.buffHarm_S2C);
    on(Events.UNIT_REVIVED, closeReviveDialogue);
    on(Events.MAP_ENTERED, closeReviveDialogue);
  }

  // ---- the hero's skills

  getSkillList_C2S(): void {
    this.send(1300);
  }

  singleSkillLevelup(skillId: string): void {
    this.ask(1305, { type: Upgrade.ONE, skillId });
  }

  onekeyLevelup(): void {
    this.ask(1305, { type: Upgrade.ALL });
  }

  private getSkillList_S2C({ data: { skillDTO } }: NetData<GetSkillList_S2C_Msg>): void {
    if (!skillDTO) return;
    const learned = singleton(SkillModel).findNew(skillDTO);
    singleton(SkillModel).replace(skillDTO);
    if (learned) showNewSkill(learned.skillType);
  }

  private upgradeSkill_S2C({ data }: NetData<UpgradeSkill_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    if (data.skillDTOs) singleton(SkillModel).upgrade(data.skillDTOs);
    else showClientTips(NOTHING_TO_UPGRADE);
  }

  private updateSkillCD_S2C({ data }: NetData<UpdateSkillCD_S2C_Msg>): void {
    Core.unitEntity?.updateSkillCD(data.remainCd, data.skillType);
  }

  // ---- casting skills

  skillReady_C2S(request: SkillReady_C2S_Msg): void {
    this.send(1301, request);
  }

  /** Plays a cast that the server has allowed. */
  private skillReady_S2C({ data }: NetData<SkillReady_S2C_Msg>): void {
    const { attackerId, targetId } = data;
    const caster = getUnit(attackerId);
    const cfg = getCfg(data.skillType);
    const entity = singleton(EntityController).getEntity(attackerId);
    if (!this.checkSuccess(data, false) || !cfg || !caster || caster.hp <= 0) {
      handleRefusedCast(attackerId);
      return;
    }
    if (entity instanceof MainUnitEntity) entity.startCommonCD(cfg);
    // The server's permission has come too late: the caster is already flying to its next enemies.
    if (caster.flying) return;
    const target = getUnit(targetId);
    // An ordinary attack must not interrupt a skill that was cast in the meantime.
    if (entity && cfg.isGeneralAttack && (caster.isBusy || (target && target.hp <= 0))) {
      entity.castEnded();
      return;
    }
    playCast(caster, targetId, cfg, true);
    if (cfg.isCombined && attackerId === Core.hero?.id) {
      leapTogether(caster);
      singleton(CombinedSkillEffect).play(cfg.id);
    }
  }

  skillReal_C2S(request: SkillReal_C2S_Msg): void {
    this.send(1302, request);
  }

  /**
   * Shows the results of a hit. Casts of other players are only played now, because no earlier message announces them.
   */
  private skillReal_S2C({ data }: NetData<SkillReal_S2C_Msg>): void {
    const { attackerId, harmDTO: harms = [] } = data;
    const caster = getUnit(attackerId);
    if (!this.checkSuccess(data, false) || !caster) return;
    const cfg = getCfg(data.skillType);
    const isHero = attackerId === Core.hero?.id;
    if (caster.type === Domain.PLAYER && !isHero && cfg?.hasAction) {
      // The server reports the player's attack, so its walk must be over. On a slow phone, the figure may still be
      // walking.
      caster.arrive();
      const [targetId] = data.targetIds ?? [];
      if (!caster.body.isFar || targetId === Core.hero?.id) playCast(caster, targetId, cfg, false);
    } else if (caster.isMonster || (caster.isPet && caster.ownerId !== Core.hero?.id)) {
      showAttack(caster, getUnit(data.targetIds?.[0]));
    }
    doHarmList(harms, caster, cfg);
    if (isHero) countBossDamage(harms);
    if (caster.type === Domain.PLAYER) showDuelTips(caster, harms);
  }

  // ---- hit points

  private hpChange_S2C({ data: { dto } }: NetData<HpChange_S2C_Msg>): void {
    const { hero } = Core;
    if (!hero || !dto) return;
    const { guid, curHp, maxHp } = dto;
    if (guid === hero.id) {
      hero.curHp = curHp || hero.curHp;
      hero.maxHp = maxHp || hero.maxHp;
    }
    const unit = getUnit(guid);
    if (unit) {
      unit.updateHp(curHp ?? unit.hp, maxHp || unit.maxHp);
      if (unit.hp <= 0) die(unit);
      else if (unit.state === UnitState.DEAD) unit.state = UnitState.OFF_SCENE;
    }
    dispatch(Events.UNIT_HP_CHANGED, dto);
  }

  // ---- buffs

  private buffAdd_S2C({ data: { buffDTOs = [] } }: NetData<BuffAdd_S2C_Msg>): void {
    for (const buff of buffDTOs) {
      getUnit(buff.ownerId)?.addBuff(buff);
      singleton(BuffManager).addBuff(buff);
    }
    dispatch(Events.BUFFS_ADDED, buffDTOs);
  }

  private buffDelete_S2C({ data: { guids = [] } }: NetData<BuffDelete_S2C_Msg>): void {
    const removed = guids
      .map((guid) => singleton(BuffManager).removeBuff(guid))
      .filter((buff) => buff !== undefined);
    for (const buff of removed) getUnit(buff.ownerId)?.removeBuff(buff);
    dispatch(Events.BUFFS_REMOVED, removed);
  }

  private buffHarm_S2C({ data }: NetData<BuffHarm_S2C_Msg>): void {
    if (data.harmDTO) doHarmList([data.harmDTO], getUnit(data.attacker));
  }
}

/**
 * Lets a unit of the hero's party choose another action after the server has refused its cast. Does nothing while it
 * flies.
 */
function handleRefusedCast(attackerId: number | undefined): void {
  const entity =
    attackerId === undefined ? Core.unitEntity : singleton(EntityController).getEntity(attackerId);
  if (!entity || entity.unit?.flying) return;
  if (attackerId === undefined && entity.state !== ControlState.ATTACKING) return;
  entity.setAIDelay(-1);
  entity.castEnded();
  entity.unit?.toStand();
}

/**
 * Plays an attack of a monster or of another player's pet on a unit other than the hero. It starts only when it hits,
 * because no earlier message announces it. An attack that hits several times is played once.
 */
function showAttack(attacker: GUnit, target: GUnit | undefined): void {
  const action = attacker.getCurrentAction();
  const isFree = !attacker.moving && action?.canStop && !(action instanceof EmptyAttackAction);
  if (!isFree || !target || target.guid === Core.hero?.id) return;
  attacker.faceTo = getFaceTo8$(attacker.seenAt, target.seenAt);
  attacker.toAttack();
}

function playCast(
  caster: GUnit,
  targetId: number | undefined,
  cfg: SkillCfg,
  force: boolean,
): void {
  const context = SkillContext.getInstance(caster.guid, targetId, cfg);
  const operator = AttackAction.getOperator(context, force && showsOther(caster, cfg));
  if (cfg.hasAction) caster.startUnitAction(operator, Global.now, force);
}

/** Lets the hero leap up with its pet at its side. Both land at the end of the joint skill. */
function leapTogether(hero: GUnit): void {
  hero.gestures.leap(0, HERO_LEAP);
  const pet = Core.pet?.unit;
  if (!pet) return;
  const place = hero.seenAt;
  const { x, y } = pet.seenAt;
  const aside = x < place.x ? -PET_ASIDE : PET_ASIDE;
  pet.gestures.leap(place.x + aside - x, y - place.y + PET_LEAP);
}

/** Returns whether a skill of another player is shown: only near the hero, and if the settings allow it. */
function showsOther(caster: GUnit, cfg: SkillCfg): boolean {
  return (
    caster.isRole &&
    caster.guid !== Core.hero?.id &&
    !cfg.isGeneralAttack &&
    fightSettings.showOtherSkillEffect &&
    singleton(FightController).isNeerSelf(caster.guid)
  );
}

function countBossDamage(harms: readonly HarmDTO[]): void {
  if (!MapManager.rules.countsBossDamage) return;
  const hit = harms.find(({ targetId }) => getUnit(targetId)?.isMonster);
  if (!hit) return;
  singleton(BossDamageProxy).selfDamage += hit.value;
  dispatch(Events.SELF_BOSS_DAMAGE_CHANGED);
}

function die(unit: GUnit): void {
  if (!unit.dead()) return;
  singleton(EntityController).getEntity(unit.guid)?.died();
  if (unit.isBoss) highlightUnit(unit);
  if (unit.guid !== Core.hero?.id) return;
  MapManager.rules.offerRevive?.();
  dispatch(Events.HERO_DIED);
}
