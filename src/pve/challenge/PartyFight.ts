import type { GameEvent } from '#engine/EventDispatcher';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { mediatorExec, toggle } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { DateUtils } from '#framework/time/DateUtils';
import type { ItemCount } from '#tables/columns';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemVO } from '#tables/items/ItemVO';
import type { Fight } from '#ui/instance/Fight';
import { EntityController } from '#world/units/control/EntityController';
import type { RobotEntity } from '#world/units/control/RobotEntity';
import { ControlState } from '#world/units/control/UnitEntity';
import { Domain } from '#world/units/Domain';
import { ElementEditer } from '#world/units/ElementEditer';
import { FightController } from '#world/units/FightController';
import { leadsParty } from '#world/upperFeatures';
import { ChallengeFubenProxy } from './ChallengeFubenProxy';

/** Fallen robots lie there for so long; those that stand still for longer than the other span have got stuck. */
const ROBOT_REST_MS = 10_000;
const ROBOT_STUCK_MS = 5000;

/** A party goes into a dungeon. Robots fill free places, and the client of whoever leads looks after them. */
export abstract class PartyFight implements Fight {
  abstract readonly mapType: number;
  readonly panels = [ScreenId.IN_DEFENSE_FUBEN, ScreenId.IN_FUBEN_REWARD];
  fubenRewards: readonly ItemVO[] = [];
  /** Until then robots wait, also those that come later. */
  private robotsFight = false;

  constructor(private readonly revival: { revivecd: number; cost: number } | undefined) {}

  abstract exit(byButton?: 1): void;
  abstract askForDamage(): void;
  /** Asks that the hero or a robot gets up. */
  protected abstract reviveUnit(guid: number, yb: boolean): void;

  protected showPanels(rewards: readonly ItemCount[] = [], text: string, picture: string): void {
    this.setRewards(rewards);
    mediatorExec(ScreenId.IN_DEFENSE_FUBEN, false, 'showData', true, this);
    mediatorExec(ScreenId.IN_FUBEN_REWARD, false, 'showData', true, this, text, picture);
    this.switchRobots(false);
  }

  setRewards(rewards: readonly ItemCount[]): void {
    const items = singleton(GoodsConfigParse).getItemsByArr(rewards);
    this.fubenRewards = items.filter((item) => item !== undefined);
  }

  // ---- who falls

  offerRevival(): { revivecd: number; cost: number } | undefined {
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
    return entity as RobotEntity | undefined;
  }

  // ---- the leader and the robots

  @d_interest(Events.PLAYERS_LEFT)
  protected changeTeamLeader({ data: guids }: GameEvent<readonly number[]>): void {
    const leader = singleton(ChallengeFubenProxy).playList2[0]?.id;
    if (leader !== undefined && guids.includes(leader)) this.updateLearder(leader);
  }

  /** The next person takes over, as the server has it, too. */
  private updateLearder(leftId: number): void {
    const party = singleton(ChallengeFubenProxy);
    const players = [...party.playList2];
    const heir = players.findIndex(
      ({ id, isRobot }) => id !== leftId && !isRobot && isStillThere(id),
    );
    if (heir < 0) return;
    [players[0], players[heir]] = [players[heir]!, players[0]!];
    party.playList2 = players;
    if (leadsParty()) this.switchRobots(true);
  }

  private get robots() {
    return singleton(FightController).getDomain(Domain.TEAM_ROBOT).values();
  }

  private switchRobots(isOn: boolean): void {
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
    if (!leadsParty()) return;
    Core.unitEntity?.changeAITick(true);
    this.switchRobots(true);
  }

  /** Looks after the robots: some have fallen, some have got stuck. */
  tick(): void {
    const now = DateUtils.serverTime;
    const falls = singleton(ElementEditer).robotReviveData;
    for (const { guid, hp } of this.robots) {
      const robot = singleton(EntityController).getEntity(guid) as RobotEntity | undefined;
      if (hp <= 0) {
        if (now - (falls.get(guid) ?? 0) >= ROBOT_REST_MS) this.robotRevive(guid);
      } else if (robot?.state === ControlState.ATTACKING) {
        if (now - robot.stateTimer > ROBOT_STUCK_MS) robot.changeState(ControlState.STANDBY);
      }
    }
  }

  private robotRevive(guid: number): void {
    if (leadsParty()) this.reviveUnit(guid, true);
  }
}

/** Others may have gone before. */
const isStillThere = (id: number): boolean =>
  id === Core.hero!.id || singleton(ElementEditer).playerList.has(id);
