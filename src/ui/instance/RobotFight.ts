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

/** Fallen robots lie there for so long; those that stand still for longer than the other span have got stuck. */
const ROBOT_REST_MS = 10_000;
const ROBOT_STUCK_MS = 5000;

interface Revival {
  revivecd: number;
  cost: number;
}

/** A fight beside robots: images of others, which one client looks after. */
export abstract class RobotFight implements Fight {
  abstract readonly mapType: number;
  /** Until then robots wait, also those that come later. */
  private robotsFight = false;

  constructor(private readonly revival: Revival | undefined) {}

  abstract exit(byButton?: 1): void;
  /** Asks that the hero or a robot gets up. */
  protected abstract reviveUnit(guid: number, yb: boolean): void;

  /** Whether it is this client that looks after them. */
  protected get leads(): boolean {
    return true;
  }

  // ---- who falls

  offerRevival(): Revival | undefined {
    return this.revival;
  }

  revive(yb: boolean): void {
    this.reviveUnit(Core.hero!.id, yb);
  }

  /** Somebody stands again. The server tells the hero itself how. */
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
    if (unit && this.leads) tellPlace(unit);
    return entity as RobotEntity | undefined;
  }

  // ---- the robots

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

  /** Some have fallen, some have got stuck. */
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

/** It fell on its way, which the server has seen it go on. Without this its blows would not reach anybody. */
const tellPlace = ({ x, y, guid, faceTo }: GUnit): void =>
  getProxySync(ServiceId.MAP)?.moveTo(x, y, x, y, guid, faceTo);
