/*
 * Runs a pet as a loop of two states. Standing, it faces its owner if there is no opponent,
 * requests a cast if one is in reach, and otherwise walks to it. Walking, it tests the reach again
 * and returns to standing once it can hit or the path ends. The skill list, set by an event or
 * directly, determines that reach. The owner's walks and teleports cut into the loop through
 * inherited event handlers.
 */
import type { GameEvent } from '#engine/EventDispatcher';
import type { Point } from '#engine/geometry';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { getProxySync, off, on } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { getDist } from '#framework/util/geometry';
import { requestCast } from '../../combat/requestCast';
import { MainTarget } from '../../combat/SkillManager';
import type { SkillVO } from '../../combat/SkillVO';
import { cellOf } from '../../map/cells';
import { getFaceTo8$ } from '../../render/FaceToUtils';
import { upperFeatures } from '../../upperFeatures';
import { ReportedWalkAction } from '../actions/ReportedWalkAction';
import { AIPetAutoFight } from '../ai/AIPetAutoFight';
import { FightController } from '../FightController';
import { getByPointAndDirection, petCells } from '../followerCell';
import type { GUnit } from '../GUnit';
import { FollowerEntity } from './FollowerEntity';
import { ControlState } from './UnitEntity';

/** Moves the hero's pet, which stays beside its owner and fights the owner's target */
export class PetUnitEntity extends FollowerEntity {
  protected override readonly surroundings = petCells;
  protected override readonly stateHandler = {
    [ControlState.STANDBY]: this.actStandby,
    [ControlState.MOVING]: this.actMoving,
  };
  private skills: readonly SkillVO[] = [];
  /**
   * Until skills are set, every opponent counts as in reach, so the pet doesn't walk to one.
   */
  private minRange = Number.POSITIVE_INFINITY;

  constructor() {
    super();
    on(Events.PET_SKILLS_CHANGED, this.learn, this);
  }

  private learn(): void {
    const { petVo } = upperFeatures;
    if (petVo) this.setSkills(petVo.getSkillList());
  }

  setSkills(skills: readonly SkillVO[]): void {
    this.skills = skills;
    this.minRange = AIPetAutoFight.checkDistance(skills);
  }

  protected override follow(point: Readonly<Point>): void {
    const face = getFaceTo8$(this.unit!, point);
    // The goal lies beside the owner's current cell. The reported point only gives the direction.
    this.walkToPos(getByPointAndDirection(cellOf(point), face, petCells));
  }

  private actStandby(now: number): void {
    if (!this.owner || this.unit!.moving) return;
    const opponent = this.findOpponent();
    if (!opponent) this.faceOwner();
    else if (this.reaches(opponent)) this.attack(opponent, now);
    else this.walkToPos(cellOf(opponent));
  }

  private attack(opponent: GUnit, now: number): void {
    const unit = this.unit!;
    const owner = this.owner!;
    const skill = AIPetAutoFight.getGeneralAttackSkill(this.skills, unit, owner, opponent, now);
    if (!skill) return;
    const { cfg } = skill;
    // The chosen skill is left out, so only the others get the shared cooldown here.
    for (const other of this.skills) if (other !== skill) other.updateCommomCD(cfg.cd2);
    requestCast(unit, cfg, cfg.mainTarget === MainTarget.CASTER ? owner : opponent);
  }

  private actMoving(): void {
    const opponent = this.findOpponent();
    // Tested before the next step, so the pet stops at casting range instead of walking up to the
    // opponent's cell.
    if (opponent && this.reaches(opponent)) {
      this.unit!.toStand();
      this.walkEnded();
    } else if (!this.walkOn(ReportedWalkAction)) this.walkEnded();
  }

  /** Returns the owner's target once the owner stands still. While the owner walks, the pet stays at its side. */
  private findOpponent(): GUnit | undefined {
    const { owner } = this;
    if (!owner || owner.moving || owner.hp <= 0) return undefined;
    // The target comes from the hero's controller, since `owner` is only the unit.
    return singleton(FightController).getEntity(Core.unitEntity?.target);
  }

  private reaches(opponent: GUnit): boolean {
    return getDist(opponent, this.unit!) <= this.minRange;
  }

  protected override heroFlyEndingHandler(event: GameEvent<GUnit>): void {
    const { unit } = this;
    super.heroFlyEndingHandler(event);
    // Repeats the inherited check, because the early return there doesn't end this method.
    if (!unit || event.data.guid !== unit.ownerId) return;
    // Read after the inherited handler has moved the unit, so the server gets the new position, as
    // both start and end.
    const { x, y, guid, faceTo } = unit;
    this.changeState(ControlState.STANDBY);
    getProxySync(ServiceId.MAP)?.moveTo(x, y, x, y, guid, faceTo);
  }

  override clear(): void {
    off(Events.PET_SKILLS_CHANGED, this.learn, this);
    super.clear();
    // The comparison keeps a reference that already points to another controller.
    if (Core.pet === this) Core.pet = undefined;
  }
}
