import type { Point } from '#engine/geometry';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { getProxySync, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { showClientTips } from '#framework/tips/SystemTips';
import { getDist } from '#framework/util/geometry';
import { MapLineDB } from '#tables/map/MapLineDB';
import type { SkillCfg } from '#tables/skill/SkillCfg';
import { SkillDB } from '#tables/skill/SkillDB';
import { CollectionBar } from '#world/gathering/CollectionBar';
import type { GCollection } from '#world/gathering/GCollection';
import { AIAutoPick } from '../../drops/AIAutoPick';
import { cellOf } from '../../map/cells';
import type { FlyFragment, FlyLine } from '../../map/MapInfo';
import { MapManager } from '../../map/MapManager';
import { HeroFlyAction } from '../actions/HeroFlyAction';
import { HeroWalkAction } from '../actions/HeroWalkAction';
import { AIFindTarget } from '../ai/AIFindTarget';
import { AIManager } from '../ai/AIManager';
import { FightController } from '../FightController';
import type { GUnit } from '../GUnit';
import { FighterEntity, type TargetFinder } from './FighterEntity';
import { ControlState } from './UnitEntity';

const GATHERING_MS = 5000;
/** Time that the hero waits for its loot before it flies on */
const PICK_UP_MS = 900;
/** Distance in pixels beyond which the unit flies to its target, on maps without flight lines */
const MAX_WALK_DISTANCE = 512;
const FAR_FLIGHT_MS = 1000;
const ARRIVAL_MS = 400;
/** Pauses after a landing in milliseconds: at a clearing with monsters, and at an empty one */
const LANDING_MS = 66;
const EMPTY_LANDING_MS = 264;

/**
 * Moves the hero, which looks for its opponents itself. Field maps are a circuit of clearings: when the monsters of one
 * are dead, the hero flies to the next.
 */
export class MainUnitEntity extends FighterEntity {
  /** The clearing whose monsters the unit fights, counted from 1. */
  groupId: number | undefined;
  protected override readonly stateHandler = {
    [ControlState.STANDBY]: this.actStandby,
    [ControlState.ATTACKING]: this.actAttacking,
    [ControlState.MOVING]: this.actMoving,
    [ControlState.FIND_PATH]: this.actFindPath,
    [ControlState.FLY]: this.actFly,
    [ControlState.READY_FLY]: this.actReadyFly,
  };
  protected readonly aiFind: TargetFinder = new AIFindTarget();
  /** Flight line to the next clearing, and the fragments of it that the unit has not flown yet */
  private flyLine: FlyLine | undefined;
  private flyPoints: FlyFragment[] = [];
  /** Joint skill that the player has chosen while no enemy was near. The hero casts it at the next one. */
  private awaitedSkill: SkillCfg | undefined;
  private readonly autoPick = singleton(AIAutoPick);
  /** Progress bar while the unit gathers */
  private gatheringBar: CollectionBar | undefined;

  get isNeedFly(): boolean {
    return this.flyPoints.length > 0;
  }

  /** Whether the unit flies on a mount. */
  protected get hasZuoqi(): boolean {
    return (Core.hero?.curMountID ?? 0) > 0;
  }

  private get isHero(): boolean {
    return this === Core.unitEntity;
  }

  protected override takeOrder(guid: number | undefined): void {
    if (this.isHero) singleton(AIManager).sendHeroTo(guid);
  }

  protected override targetChanged(guid: number | undefined): void {
    if (guid === undefined || !this.isHero) return;
    if (singleton(FightController).getEntity(guid)?.isBoss) toggle(ScreenId.BOSS_FACE, 1);
    else if (!MapManager.rules.keepsBossBar) toggle(ScreenId.BOSS_FACE, -1);
  }

  override died(): void {
    this.stopGathering();
    this.target = undefined;
    this.resetNoromalFlyData();
  }

  override revived(): void {
    super.revived();
    this.resetNoromalFlyData();
  }

  // ---- choosing opponents

  private actStandby(now: number): void {
    const unit = this.unit!;
    if (unit.moving) return;
    if (this.isExpected) {
      this.goOnWalking();
      return;
    }
    const point = this.gatheringPoint;
    if (point) {
      this.gather(point);
      return;
    }
    if (!this.checkCurrentMonsterGroup()) return;
    const target = this.getNewTarget();
    this.turnTo(target?.guid);
    if (!target) return;
    if (getDist(unit, target) > this.minRange) this.changeState(ControlState.FIND_PATH);
    else this.attack(target, now);
  }

  private actFindPath(): void {
    const unit = this.unit!;
    if (unit.moving || !this.checkCurrentMonsterGroup()) return;
    const target = this.getNewTarget();
    this.turnTo(target?.guid);
    if (!target) this.changeState(ControlState.STANDBY);
    else if (this.isFlightWorthwhile(target)) this.flyTo(target);
    else this.walkToPos(cellOf(target));
  }

  getNewTarget(): GUnit | undefined {
    const registry = singleton(FightController);
    const target = registry.getEntity(this.target);
    if (target && target.hp > 0) return target;
    if (Core.currentMap?.hasFlyLine()) {
      return registry.getEntity(registry.getMoneterGuidByGroupId(this.groupId));
    }
    return this.aiFind.start(this.unit!);
  }

  /** Turns to the nearest monster of the clearing. Returns false if the unit has to go on to the next clearing. */
  protected checkCurrentMonsterGroup(): boolean {
    // Cancels a flight that was interrupted before take-off. It would block joint skills during the whole next fight.
    this.flyPoints = [];
    if (!Core.currentMap?.hasFlyLine()) return true;
    this.groupId ??= this.nearestGroup();
    const guid = singleton(FightController).getMoneterGuidByGroupId(this.groupId);
    if (guid === undefined) this.changeState(ControlState.READY_FLY);
    else this.turnTo(guid);
    return guid !== undefined;
  }

  private nearestGroup(): number | undefined {
    const line = this.nearestLine();
    return line && line.index + 1;
  }

  private nearestLine(): FlyLine | undefined {
    const { x, y } = cellOf(this.unit!);
    return Core.currentMap?.getNearPoint(x, y);
  }

  /** Casts the awaited joint skill, or else makes an ordinary attack. */
  protected override attack(target: GUnit, now: number): void {
    const skill = this.awaitedSkill;
    this.awaitedSkill = undefined;
    if (skill) this.castJointSkill(skill, target);
    else super.attack(target, now);
  }

  /**
   * Casts a joint skill of the hero and its pet. If the hero is on its way to the next group of monsters, or a screen
   * has stopped it, the skill waits for the next enemy. Returns false if the player is told why it is not cast at once.
   */
  useCombinationSkill(skillId: string): boolean {
    const cfg = singleton(SkillDB).getSkillCfg(skillId);
    const unit = this.unit!;
    if (unit.flying || this.isNeedFly || this.isHeld) this.awaitedSkill = cfg;
    const hindrance =
      (unit.flying && '飞行中不能施法') ||
      (this.isNeedFly && '当前状态不能施法') ||
      (!cfg && '合计技能配置不存在');
    if (hindrance) {
      showClientTips(hindrance);
      return false;
    }
    if (!this.isHeld) {
      const target = singleton(FightController).getEntity(this.target) ?? this.aiFind.start(unit);
      const isNear = target && getDist(unit, target) <= cfg!.distanceValid;
      this.castJointSkill(cfg!, isNear ? target : unit);
    }
    return true;
  }

  /**
   * Casts a joint skill. The hero stops walking before, because its next step would interrupt the cast before it hits.
   */
  private castJointSkill(cfg: SkillCfg, target: GUnit): void {
    this.changeState(ControlState.ATTACKING);
    this.tryReadyAttack(cfg, target);
  }

  // ---- gathering

  private get gatheringPoint(): GCollection | undefined {
    return this.isHero ? singleton(AIManager).getGatheringPoint() : undefined;
  }

  private gather(point: GCollection): void {
    const unit = this.unit!;
    if (getDist(unit, point) > this.minRange) {
      this.walkToPos(cellOf(point));
      return;
    }
    this.changeState(ControlState.GATHERING);
    this.gatheringBar = singleton(CollectionBar);
    this.gatheringBar.showOver(unit);
    this.gatheringBar.startCollect(GATHERING_MS, () => this.goToCollection(point.guid));
  }

  private goToCollection(guid: number): void {
    getProxySync(ServiceId.MAP)?.roleCollect_C2S(guid);
    this.target = undefined;
    this.changeState(ControlState.WAIT);
  }

  /** Changes the state, which also ends gathering. */
  override changeState(state: number): void {
    this.stopGathering();
    super.changeState(state);
  }

  private stopGathering(): void {
    this.gatheringBar?.endCollcect();
    this.gatheringBar = undefined;
  }

  // ---- walking

  private actMoving(): void {
    const unit = this.unit!;
    if (unit.hp <= 0 || unit.flying) return;
    if (!this.isNeedFly && !this.followTarget(unit)) return;
    if (this.walkOn(HeroWalkAction)) return;
    if (!this.isNeedFly) this.walkEnded();
    else this.goToFlight();
  }

  /** Returns whether the path still leads to the target. If the unit has reached or lost its target, it stops. */
  private followTarget(unit: GUnit): boolean {
    if (this.target === undefined || this.gatheringPoint) return true;
    const target = singleton(FightController).getEntity(this.target);
    if (!target || target.hp <= 0 || getDist(unit, target) <= this.minRange) {
      this.dropPath();
      // A unit that follows a walking target keeps its animation until it attacks. Otherwise it would seem to limp.
      if (target?.moving) unit.moving = false;
      else unit.toStand();
      this.changeState(ControlState.STANDBY);
      return false;
    }
    const cell = cellOf(target);
    if (isSame(cell, this.curWalkToPos)) return true;
    this.walkToPos(cell);
    return false;
  }

  protected override pathFailed(): void {
    super.pathFailed();
    if (this.isNeedFly) this.changeState(ControlState.FLY);
  }

  // ---- flying

  protected isFlightWorthwhile(target: GUnit): boolean {
    const { currentMap, mapId } = Core;
    if (currentMap?.hasFlyLine() || getDist(this.unit!, target) <= MAX_WALK_DISTANCE) return false;
    return Boolean(singleton(MapLineDB).getMapLineCfg(mapId)?.canFly);
  }

  private flyTo(target: GUnit): void {
    const start = { ...cellOf(this.unit!) };
    const end = { ...cellOf(target) };
    const fragments = [{ time: FAR_FLIGHT_MS, points: [start, end] }];
    this.takeLine({ index: 0, start, end, fragments });
    this.changeState(ControlState.FLY);
  }

  private takeLine(line: FlyLine): void {
    this.flyLine = line;
    this.flyPoints = [...line.fragments];
    this.turnTo(undefined);
  }

  /** Cancels the next flight, and the joint skill that was to follow it. */
  resetNoromalFlyData(): void {
    this.flyPoints = [];
    this.awaitedSkill = undefined;
    this.groupId = undefined;
  }

  /** Handles an empty clearing: the hero picks up its loot and gets ready to fly. */
  private actReadyFly(): void {
    this.changeState(ControlState.WAIT);
    if (this.autoPick.pickAll()) Global.callLater(this.toReadyFlyAndSetFlyData, PICK_UP_MS, this);
    else this.toReadyFlyAndSetFlyData();
  }

  private toReadyFlyAndSetFlyData(): void {
    const line = this.nearestLine();
    if (!line?.start) this.changeState(ControlState.FIND_PATH);
    else if (!isOpen(line)) this.changeState(ControlState.STANDBY);
    else {
      this.takeLine(line);
      if (this.hasZuoqi) this.changeState(ControlState.FLY);
      else this.walkToPos(line.start);
    }
  }

  /** Starts the flight if the unit has reached the starting point. Otherwise the unit walks there. */
  private goToFlight(): void {
    const start = this.flyPoints[0]!.points[0]!;
    if (isSame(cellOf(this.unit!), start)) this.changeState(ControlState.FLY);
    else this.walkToPos(start);
  }

  private actFly(): void {
    if (this.unit!.flying || this.unit!.isBusy) return;
    if (this.isNeedFly) this.flyFragment();
    else this.land();
  }

  /** Flies the next fragment of the flight line. On its mount, the unit flies the whole line at once. */
  private flyFragment(): void {
    const { hasZuoqi } = this;
    const { start, end } = this.flyLine!;
    const { time, points } = this.flyPoints.shift()!;
    if (hasZuoqi) this.flyPoints = [];
    const cells = hasZuoqi ? [start!, end!] : [...points];
    if (!this.isNeedFly) cells.push(nearbyCell(cells.pop()!));
    this.unit!.flyTo(cells, time, HeroFlyAction, hasZuoqi);
  }

  private land(): void {
    this.groupId = Core.currentMap?.hasFlyLine() ? this.nearestGroup() : undefined;
    this.changeState(ControlState.WAIT);
    const guid = singleton(FightController).getMoneterGuidByGroupId(this.groupId);
    const next = this.groupId === undefined ? ControlState.STANDBY : ControlState.FIND_PATH;
    const pause = guid === undefined ? EMPTY_LANDING_MS : LANDING_MS;
    Global.callLater(this.changeState, pause, this, next);
  }

  /** Lets the hero wait a moment on a new map, because the server sends the map's units a little later. */
  protected override mapChange(): void {
    super.mapChange();
    this.setAIDelay(ARRIVAL_MS);
  }

  protected override mapChangeStart(): void {
    super.mapChangeStart();
    this.resetNoromalFlyData();
    Global.clearCallLater(this.changeState, this);
    Global.clearCallLater(this.toReadyFlyAndSetFlyData, this);
  }
}

const isSame = (a: Readonly<Point>, b: Readonly<Point> | undefined): boolean =>
  a.x === b?.x && a.y === b.y;

/**
 * Returns whether the unit may fly along a line. In most instances, it stays at the last clearing instead of returning
 * to the first.
 */
function isOpen(line: FlyLine): boolean {
  const lines = singleton(MapLineDB);
  const { currentMap, mapId } = Core;
  if (!currentMap?.hasFlyLine()) return false;
  return (
    MapManager.rules.isRound || lines.isNormal(mapId) || line.index !== currentMap.getLineCount()
  );
}

/** Returns the cell or, at random, one next to it, so that units don't all land in the same place. */
function nearbyCell({ x, y }: Readonly<Point>): Point {
  const column = x - Math.round(Math.random());
  const row = y - Math.round(Math.random());
  return Core.currentMap!.getWalk(column, row) > 0 ? { x: column, y: row } : { x, y };
}
