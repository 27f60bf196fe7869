import { Global } from '#framework/clock/Global';
import { singleton } from '#framework/core/singleton';
import { getDist } from '#framework/util/geometry';
import type { SkillCfg } from '#tables/skill/SkillCfg';
import { askForCast } from '../../combat/askForCast';
import { MainTarget } from '../../combat/SkillManager';
import type { SkillVO } from '../../combat/SkillVO';
import { AIAutoFight } from '../ai/AIAutoFight';
import { FightController } from '../FightController';
import type { GUnit } from '../GUnit';
import { ControlState, UnitEntity } from './UnitEntity';

/** Chooses whom a unit goes for. */
export interface TargetFinder {
  start(unit: GUnit): GUnit | undefined;
}

/** Moves a unit that fights by itself: one plain blow after another, and between them whatever else it can. */
export abstract class FighterEntity extends UnitEntity {
  protected abstract readonly aiFind: TargetFinder;
  /** How near the unit goes to its target, so that all its skills reach it. */
  protected minRange = Number.POSITIVE_INFINITY;
  private skills: readonly SkillVO[] = [];
  /** Time from which the unit may cast something else than ordinary attacks. */
  private lastCheckTime = 0;
  private opponent: number | undefined;

  /** The guid of whom the unit goes for. Whoever sets it sends the unit there; else the unit chooses by itself. */
  get target(): number | undefined {
    return this.opponent;
  }
  set target(guid: number | undefined) {
    this.takeOrder(guid);
    this.turnTo(guid);
  }

  protected takeOrder(_guid: number | undefined): void {}

  /** The unit has chosen whom it goes for. */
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

  /** Strikes a plain blow as soon as one is ready. A cast that is still under way comes first. */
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

  /** The plain blow goes on until something better is ready. */
  protected actAttacking(now: number): void {
    if (now < this.lastCheckTime || !AIAutoFight.isAnythingReady(this.skills, now)) return;
    const unit = this.unit!;
    const target = singleton(FightController).getEntity(this.target) ?? this.aiFind.start(unit);
    if (!target || target.hp <= 0) return;
    const skill = AIAutoFight.getUseableSkill(this.skills, getDist(unit, target), now);
    if (skill) this.tryReadyAttack(skill.cfg, target);
  }

  /** Some skills are always cast at the caster itself. */
  protected tryReadyAttack(cfg: SkillCfg, target: GUnit): void {
    if (!cfg.isGeneralAttack) this.lastCheckTime = Global.now + cfg.cd2;
    const isOwn = cfg.mainTarget === MainTarget.CASTER;
    askForCast(this.unit!, cfg, isOwn ? this.unit! : target);
  }

  // ---- cooldowns

  updateSkillCD(ms: number, skillId: string): void {
    this.skills.find(({ cfg }) => cfg.id === skillId)?.updateCD(ms);
  }

  /** The unit has cast one of its skills: the others wait, too. */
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
