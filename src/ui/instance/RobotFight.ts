import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { getProxySync, toggle } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { DateUtils } from '#framework/time/DateUtils';
import { EntityController } from '#world/units/control/EntityController';
import type { RobotEntity } from '#world/units/control/RobotEntity';
import { ControlState } from '#world/units/control/UnitEntity';
import { Domain } from '#world/units/Domain';
import { ElementEditer } from '#world/units/ElementEditer';
import { FightController } from '#world/units/FightController';
import type { GUnit } from '#world/units/GUnit';
import type { Fight } from './Fight';

/** Milliseconds until a dead robot is revived. */
const ROBOT_REST_MS = 10_000;
const ROBOT_STUCK_MS = 5000;

interface Revival {
  revivecd: number;
  cost: number;
}

/**
 * Base of fights in which robots fight on the hero's side. They are copies of other players, and the client of one
 * player controls them all.
 */
export abstract class RobotFight implements Fight {
  abstract readonly mapType: number;
  /** Whether the fight has started. Until then robots stand still, also those that arrive later. */
  private robotsFight = false;

  constructor(private readonly revival: Revival | undefined) {}

  abstract exit(byButton?: 1): void;
  /** Requests the revival of the hero or a robot. */
  protected abstract reviveUnit(guid: number, yb: boolean): void;

  /** Whether this client controls the robots. */
  protected get leads(): boolean {
    return true;
  }

  // ---- death and revival

  offerRevival(): Revival | undefined {
    return this.revival;
  }

  revive(yb: boolean): void {
    this.reviveUnit(Core.hero!.id, yb);
  }

  /**
   * Handles the server's message that a robot or the hero was revived. Returns the robot; for the hero, only closes the
   * revival panel.
   */
  revived(guid: number): RobotEntity | undefined {
    if (guid === Core.hero?.id) {
      toggle(ScreenId.REVIVE_2, -1);
      return undefined;
    }
    const unit = singleton(FightController).getEntity(guid);
    const entity = singleton(EntityController).getEntity(guid);
    unit?.updateHp(unit.maxHp, unit.maxHp);
    entity?.revived();
    unit?.revival();
    if (unit && this.leads) sendPosition(unit);
    return entity as RobotEntity | undefined;
  }

  // ---- robots

  private get robots() {
    return singleton(FightController).getDomain(Domain.TEAM_ROBOT).values();
  }

  protected switchRobots(isOn: boolean): void {
    this.robotsFight = isOn;
    for (const { guid } of this.robots) {
      singleton(EntityController).getEntity(guid)?.changeAITick(isOn);
    }
  }

  @d_interest(Events.PLAYERS_ENTERED)
  protected holdRobots(): void {
    if (!this.robotsFight) this.switchRobots(false);
  }

  @d_interest(Events.FUBEN_COUNTDOWN_CLOSED)
  protected startHeroAi(): void {
    if (!this.leads) return;
    Core.unitEntity?.changeAITick(true);
    this.switchRobots(true);
  }

  /** Revives dead robots and frees stuck ones. */
  tick(): void {
    const now = DateUtils.serverTime;
    const falls = singleton(ElementEditer).robotReviveData;
    for (const { guid, hp } of this.robots) {
      const robot = singleton(EntityController).getEntity(guid) as RobotEntity | undefined;
      if (hp <= 0) {
        const hasRested = now - (falls.get(guid) ?? 0) >= ROBOT_REST_MS;
        if (hasRested && this.leads) this.reviveUnit(guid, true);
      } else if (robot?.state === ControlState.ATTACKING) {
        if (now - robot.stateTimer > ROBOT_STUCK_MS) robot.changeState(ControlState.STANDBY);
      }
    }
  }
}

/**
 * Sends a robot's position after its revival. The server assumes that the robot has gone on walking while it was dead,
 * and would ignore its attacks.
 */
const sendPosition = ({ x, y, guid, faceTo }: GUnit): void =>
  getProxySync(ServiceId.MAP)?.moveTo(x, y, x, y, guid, faceTo);
