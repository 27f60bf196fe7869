import type { GameEvent } from '#engine/EventDispatcher';
import { timerUtil } from '#framework/clock/timerUtil';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { getProxySync, mediatorExec, off, on, once, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { isShown } from '#framework/modules/isShown';
import type {
  EntryDTO3,
  EntryDTO9,
  ItemDTO,
  MonsterDTO,
  TeamPlayerDTO,
} from '#framework/net/messages.generated';
import { DateUtils } from '#framework/time/DateUtils';
import type { ItemCount } from '#tables/columns';
import { $DD } from '#tables/DD';
import { ChallengeFubenDB } from '#tables/dungeon/ChallengeFubenDB';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { MapType } from '#tables/map/MapType';
import { MonsterType } from '#tables/map/MonsterCfg';
import { showOverlay, showResult, whenMapIsLeft, whenOnMap } from '#ui/instance/instanceScreens';
import { findLack, Refusal } from '#ui/instance/refusals';
import { showRevivePanel } from '#world/combat/revive';
import { MapManager } from '#world/map/MapManager';
import { EntityController } from '#world/units/control/EntityController';
import type { RobotEntity } from '#world/units/control/RobotEntity';
import { ControlState } from '#world/units/control/UnitEntity';
import { Domain } from '#world/units/Domain';
import { ElementEditer } from '#world/units/ElementEditer';
import { FightController } from '#world/units/FightController';
import { leadsParty } from '#world/upperFeatures';
import { askToSettle, FormationFight } from '../formation/FormationFight';
import { ChallengePageId, isOpen } from './ChallengePage';

export const PARTY_SIZE = 3;
const FACE_DELAY_MS = 500;
/** Fallen robots lie there for so long; those that stand still for longer than the other span have got stuck. */
const ROBOT_REST_MS = 10_000;
const ROBOT_STUCK_MS = 5000;

/** Parties, and the dungeons that they go to. The same controller leads who fights alone, in the kill formation. */
export class ChallengeFubenProxy extends FormationFight {
  // ---- the party

  /** 0 while the hero is in none. */
  teamID = 0;
  /** The leader first. */
  playList: readonly TeamPlayerDTO[] | undefined;
  /** The party that has gone, or is about to go, into a dungeon. */
  playList2: readonly TeamPlayerDTO[] = [];
  isMatching = false;
  /** 1 looks for companions, 2 for opponents of another server. */
  matchingType = 0;
  matchTimer = 0;
  /** When a full party sets off. */
  enterFubenTimer = 0;
  /** Where the party wants to go. */
  matchingMapType: number | undefined;
  matchingFubenID: number | undefined;
  /** What is chosen on the screen of challenges. */
  fubenMapType: number | undefined;
  fubenID: number | undefined;
  fubenPageIndex = 0;
  isInvitation = false;
  /** Until when each friend is not to be invited again. */
  readonly invitingPlayerCD: Partial<Record<number, number>> = {};

  // ---- the fight of a party

  overTimer = 0;
  readonly playerDamageList = new Map<number, EntryDTO9>();

  // ---- the defence

  /** How often the party may still go today; unknown before the server has told. */
  times: number | undefined;
  curBoci = 0;
  nextBociTime = 0;
  /** Until when the newest wave is announced. */
  bociTishiTime = 0;
  buffData: Partial<Record<number, number>> = {};
  buffCdTime = 0;
  /** Whom the party defends. */
  longzhuID: number | undefined;

  // ---- team dungeons

  /** How often the hero has cleared each of them today. */
  readonly teamFubenInfo: Partial<Record<number, EntryDTO3>> = {};

  leaveTeam(): void {
    this.teamID = 0;
    this.isMatching = false;
    this.playList = undefined;
  }

  forgetDungeon(): void {
    this.matchingMapType = this.matchingFubenID = undefined;
  }

  /** Why the hero may not go to a dungeon: a result code. Buttons and red dots ask here, too. */
  refusalOf(mapType: number | undefined, id: number | undefined): number | undefined {
    if (mapType === MapType.DEFENSE) return (this.times ?? 0) > 0 ? undefined : Refusal.NO_TRIES;
    const dungeon = $DD.Replica[id ?? 0];
    if (!dungeon || this.clearsLeft(dungeon) <= 0) return Refusal.NO_TRIES;
    return findLack(dungeon.lv, dungeon.rebirth);
  }

  clearsLeft({ id, max }: { id: number; max: number }): number {
    return max - (this.teamFubenInfo[id]?.value ?? 0);
  }

  takeDamages(players: readonly EntryDTO9[] = []): void {
    this.playerDamageList.clear();
    for (const player of players) this.playerDamageList.set(player.value!, player);
  }

  // ---- the controller of the fight

  showResult(isWin: boolean, items: readonly ItemDTO[] = []): void {
    const rewards = singleton(GoodsConfigParse).getItemsByItemDTOs(items);
    toggle(ScreenId.REVIVE_2, -1);
    showResult(isWin, this, rewards);
  }

  /** She falls in the end, however long the party has stood. */
  get verdict(): string | undefined {
    return MapManager.mapType === MapType.DEFENSE ? 'defended' : undefined;
  }

  override exit(byButton?: 1): void {
    const { mapType } = MapManager;
    if (mapType === MapType.DEFENSE) this.leaveDefense(byButton);
    else if (mapType === MapType.TEAM_DUNGEON)
      getProxySync(ServiceId.TEAM_FUBEN)?.teamFubenExit_C2S();
    else super.exit();
  }

  private leaveDefense(byButton?: 1): void {
    const leave = () => getProxySync(ServiceId.CHALLENGE_FUBEN)?.defenseFubenExit_C2S();
    const hasStoodAWave = this.curBoci > 1;
    if (byButton && hasStoodAWave) askToSettle(leave);
    else leave();
  }

  revive(yb: boolean): void {
    this.reviveUnit(Core.hero!.id, yb);
  }

  /** Only the leader's client cares for the robots. */
  robotRevive(guid: number): void {
    if (leadsParty()) this.reviveUnit(guid, true);
  }

  private reviveUnit(guid: number, yb: boolean): void {
    const { mapType } = MapManager;
    if (mapType === MapType.DEFENSE)
      getProxySync(ServiceId.CHALLENGE_FUBEN)?.defenseFubenRoleRevive_C2S({ guid, yb });
    else if (mapType === MapType.TEAM_DUNGEON) {
      getProxySync(ServiceId.TEAM_FUBEN)?.teamFubenRoleRevive_C2S({ guid, yb });
    }
  }

  /** The hero has fallen in a dungeon of the party. Who has its result already needn't rise. */
  offerRevive(): void {
    const isDefense = MapManager.mapType === MapType.DEFENSE;
    const dungeon = isDefense ? $DD.Guard[1] : $DD.Replica[this.fubenID ?? 0];
    if (!dungeon || isShown(ScreenId.CUSTOMS_RESULT)) return;
    showRevivePanel(this, ScreenId.REVIVE_2, dungeon.revivecd, dungeon.cost);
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

  // ---- the fight of a party

  /** The server has let the party in. */
  prepareRun(seconds: number): void {
    const now = DateUtils.serverTime;
    for (const id of [ScreenId.CHALLENGE_FUBEN, ScreenId.FUBEN_INVITATION]) toggle(id, -1);
    this.overTimer = now + 1000 * seconds;
    this.nextBociTime = now + 5000;
    this.playerDamageList.clear();
    this.leaveTeam();
  }

  enterScene(): void {
    toggle(ScreenId.IN_DEFENSE_FUBEN, 1);
    showOverlay(this);
    on(Events.PLAYERS_LEFT, this.changeTeamLeader, this);
    once(Events.FUBEN_COUNTDOWN_CLOSED, this.startHeroAi, this);
    this.stopHeroAi();
    this.addChallengeFubenTick();
    whenMapIsLeft(this.leaveScene);
    const isDefense = MapManager.mapType === MapType.DEFENSE;
    this.setRewards(
      isDefense
        ? $DD.Guardmonster[Math.max(this.curBoci, 1)]?.reward
        : $DD.Replica[this.fubenID ?? 0]?.mvpReward,
    );
    const [description, picture] = isDefense
      ? ['守护波数每增加一关，奖励随之递增。', 'leiji']
      : ['MVP可获得奖励', 'mvp'];
    mediatorExec(ScreenId.IN_FUBEN_REWARD, false, 'showData', true, this, description, picture);
  }

  /** Also when the line was cut. */
  readonly leaveScene = (): void => {
    off(Events.PLAYERS_LEFT, this.changeTeamLeader, this);
    off(Events.PLAYERS_ENTERED, this.stopRobotAi, this);
    off(Events.FUBEN_COUNTDOWN_CLOSED, this.startHeroAi, this);
    this.removeChallengeFubenTick();
    const panels = [ScreenId.IN_DEFENSE_FUBEN, ScreenId.FUBEN_REWARD, ScreenId.IN_FUBEN_REWARD];
    for (const id of [...panels, ScreenId.REVIVE_2]) toggle(id, -1);
  };

  setRewards(rewards: readonly ItemCount[] = []): void {
    const items = singleton(GoodsConfigParse).getItemsByArr(rewards);
    this.fubenRewards = items.filter((item) => item !== undefined);
  }

  /** Among the monsters that arrive there is somebody to be defended. Until then nobody fights. */
  showLongzhuHp({ data: monsters }: GameEvent<readonly MonsterDTO[]>): void {
    const isDefense = MapManager.mapType === MapType.DEFENSE;
    const defended = monsters.find(
      ({ templateId }) => $DD.Monster[templateId]?.type === MonsterType.HUMAN,
    );
    if (isDefense && !defended) return;
    // On another map the way to the dungeon has been cut off.
    off(Events.MONSTERS_ENTERED, this.showLongzhuHp, this);
    if (!isDefense) return;
    this.longzhuID = defended!.id;
    whenOnMap(MapType.DEFENSE, () => this.showBossFace(), FACE_DELAY_MS);
  }

  showBossFace(): void {
    toggle(ScreenId.BOSS_FACE, 1);
  }

  // ---- the leader and the robots

  /** Some have gone. */
  changeTeamLeader({ data: guids }: GameEvent<readonly number[]>): void {
    const leader = this.playList2[0]?.id;
    if (leader !== undefined && guids.includes(leader)) this.updateLearder(leader);
  }

  /** The next person takes over, as the server has it, too. */
  updateLearder(leftId: number): void {
    const heir = this.playList2.findIndex(
      ({ id, isRobot }) => id !== leftId && !isRobot && isStillThere(id),
    );
    if (heir < 0) return;
    const players = [...this.playList2];
    [players[0], players[heir]] = [players[heir]!, players[0]!];
    this.playList2 = players;
    if (leadsParty()) this.switchRobots(true);
  }

  private get robots() {
    return singleton(FightController).getDomain(Domain.TEAM_ROBOT).values();
  }

  private switchRobots(isOn: boolean): void {
    for (const { guid } of this.robots) {
      singleton(EntityController).getEntity(guid)?.changeAITick(isOn);
    }
  }

  /** Robots wait for the start, also those that come later. */
  stopHeroAi(): void {
    this.stopRobotAi();
    on(Events.PLAYERS_ENTERED, this.stopRobotAi, this);
  }

  stopRobotAi(): void {
    this.switchRobots(false);
  }

  startHeroAi(): void {
    if (!leadsParty()) return;
    off(Events.PLAYERS_ENTERED, this.stopRobotAi, this);
    Core.unitEntity?.changeAITick(true);
    this.switchRobots(true);
  }

  addChallengeFubenTick(): void {
    timerUtil.add(1000, this.tick, this);
  }

  removeChallengeFubenTick(): void {
    timerUtil.remove(1000, this.tick, this);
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

  // ---- red dots

  getDefenseFubenSteak(): boolean {
    return isOpen(ChallengePageId.DEFENSE) && !this.refusalOf(MapType.DEFENSE, 1);
  }

  getTeamFubenSteak(): boolean {
    const { teamFuben } = singleton(ChallengeFubenDB);
    const mayEnter = ({ id }: { id: number }) => !this.refusalOf(MapType.TEAM_DUNGEON, id);
    return isOpen(ChallengePageId.TEAM) && teamFuben.some(mayEnter);
  }
}

/** Others may have gone before. */
const isStillThere = (id: number): boolean =>
  id === Core.hero!.id || singleton(ElementEditer).playerList.has(id);
