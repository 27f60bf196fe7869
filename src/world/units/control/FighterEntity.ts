import { Global } from '#framework/clock/Global';
import { singleton } from '#framework/core/singleton';
import { getDist } from '#framework/util/geometry';
import type { SkillCfg } from '#tables/skill/SkillCfg';
import { requestCast } from '../../combat/requestCast';
import { MainTarget } from '../../combat/SkillManager';
import type { SkillVO } from '../../combat/SkillVO';
import { AIAutoFight } from '../ai/AIAutoFight';
import { FightController } from '../FightController';
import type { GUnit } from '../GUnit';
import { ControlState, UnitEntity } from './UnitEntity';

/** Chooses the target of a unit */
export interface TargetFinder {
  start(unit: GUnit): GUnit | undefined;
}

/** Moves a unit that fights by itself. It repeats basic attacks, and casts other skills as soon as they are ready. */
export abstract class FighterEntity extends UnitEntity {
  protected abstract readonly aiFind: TargetFinder;
  /** Distance from which all skills of the unit reach its target */
  protected minRange = Number.POSITIVE_INFINITY;
  private skills: readonly SkillVO[] = [];
  /** Time from which the unit may cast skills other than basic attacks */
  private lastCheckTime = 0;
  private opponent: number | undefined;

  /**
   * Guid of the unit's target. Setting it sends the unit to that target. Otherwise the unit chooses its targets itself.
   */
  get target(): number | undefined {
    return this.opponent;
  }
  set target(guid: number | undefined) {
    this.takeOrder(guid);
    this.turnTo(guid);
  }

  protected takeOrder(_guid: number | undefined): void {}

  /** Sets a target that the unit has chosen itself. */
  turnTo(guid: number | undefined): void {
    if (guid === this.opponent) return;
    this.opponent = guid;
    this.targetChanged(guid);
  }

  protected targetChanged(_guid: number | undefined): void {}

  setSkills(skills: readonly SkillVO[]): void {
    this.skills = skills;
    this.minRange = AIAutoFight.checkDistance(skills);
  }

  /** Starts a basic attack as soon as one is ready. A cast that is still in progress has to end first. */
  protected attack(target: GUnit, now: number): void {
    if (this.unit!.isBusy) {
      this.changeState(ControlState.ATTACKING);
      return;
    }
    const distance = getDist(this.unit!, target);
    const skill = AIAutoFight.getGeneralAttackSkill(this.skills, distance, now);
    if (!skill) return;
    this.changeState(ControlState.ATTACKING);
    this.tryReadyAttack(skill.cfg, target);
  }

  /** Casts a skill other than a basic attack as soon as one is ready. Until then, the basic attacks go on. */
  protected actAttacking(now: number): void {
    if (now < this.lastCheckTime || !AIAutoFight.isAnythingReady(this.skills, now)) return;
    const unit = this.unit!;
    const target = singleton(FightController).getEntity(this.target) ?? this.aiFind.start(unit);
    if (!target || target.hp <= 0) return;
    const skill = AIAutoFight.getUseableSkill(this.skills, getDist(unit, target), now);
    if (skill) this.tryReadyAttack(skill.cfg, target);
  }

  /** Requests a cast. Some skills are always cast at the caster itself. */
  protected tryReadyAttack(cfg: SkillCfg, target: GUnit): void {
    if (!cfg.isGeneralAttack) this.lastCheckTime = Global.now + cfg.cd2;
    const isOwn = cfg.mainTarget === MainTarget.CASTER;
    requestCast(this.unit!, cfg, isOwn ? this.unit! : target);
  }

  // ---- cooldowns

  updateSkillCD(ms: number, skillId: string): void {
    this.skills.find(({ cfg }) => cfg.id === skillId)?.updateCD(ms);
  }

  /** Starts the common cooldown of all skills after the unit has cast one of them. */
  startCommonCD({ id, cd2 }: SkillCfg): void {
    if (!this.skills.some(({ cfg }) => cfg.id === id)) return;
    for (const skill of this.skills) skill.updateCommomCD(cd2);
  }

  protected override pathFailed(): void {
    this.target = undefined;
    super.pathFailed();
  }

  protected override mapChangeStart(): void {
    super.mapChangeStart();
    this.target = undefined;
  }

  override reset(): void {
    for (const skill of this.skills) skill.clearCD();
    super.reset();
  }
}
