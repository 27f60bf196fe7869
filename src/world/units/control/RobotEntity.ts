import type { Point } from '#engine/geometry';
import { singleton } from '#framework/core/singleton';
import { DateUtils } from '#framework/time/DateUtils';
import type { SkillCfg } from '#tables/skill/SkillCfg';
import { MapManager } from '../../map/MapManager';
import { AIRobotAutoFindTarget } from '../ai/AIRobotAutoFindTarget';
import { ElementEditer } from '../ElementEditer';
import type { GUnit } from '../GUnit';
import { MainUnitEntity } from './MainUnitEntity';
import { ControlState } from './UnitEntity';

const POSE_MS = 1500;

/** Moves a bot in the hero's party. On maps with many players around one boss, it only pretends to fight. */
export class RobotEntity extends MainUnitEntity {
  /** Server time when the bot started to attack. The dungeon uses it to restart bots that are stuck. */
  stateTimer = 0;
  protected override readonly aiFind = new AIRobotAutoFindTarget();
  private nextPose = 0;
  /** Position where the bot died. Its corpse was thrown back from there, maybe onto a rock. */
  private fallPlace: Readonly<Point> | undefined;

  protected override get hasZuoqi(): boolean {
    return this.unit!.mountRate > 0;
  }

  override changeState(state: number): void {
    this.stateTimer = state === ControlState.ATTACKING ? DateUtils.serverTime : 0;
    super.changeState(state);
  }

  protected override actAttacking(now: number): void {
    if (!MapManager.rules.robotsPose) super.actAttacking(now);
    else if (now >= this.nextPose) {
      this.nextPose = now + POSE_MS;
      this.unit!.toAttack();
    }
  }

  protected override tryReadyAttack(cfg: SkillCfg, target: GUnit): void {
    if (!MapManager.rules.robotsPose) super.tryReadyAttack(cfg, target);
  }

  override died(): void {
    super.died();
    this.stateTimer = 0;
    const { x, y, guid } = this.unit!;
    this.fallPlace = { x, y };
    singleton(ElementEditer).robotReviveData.set(guid, DateUtils.serverTime);
  }

  override revived(): void {
    super.revived();
    if (this.fallPlace) this.unit!.standAt(this.fallPlace);
  }
}
