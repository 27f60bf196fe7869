import type { Point } from '#engine/geometry';
import { Global } from '#framework/clock/Global';
import { Command } from '#framework/console/Command';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, facade, mediatorExec, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { throwError, trace, traceRelease } from '#framework/log/log';
import { continueWithoutScreen } from '#framework/modules/continueWithoutScreen';
import type {
  ChangeStage_S2C_Msg,
  Fly_Msg,
  FlyEnd_Msg,
  Flying_Msg,
  Move_Msg,
  PickUpDropGoods_S2C_Msg,
  RoleCollect_S2C_Msg,
  RoleResurgence_S2C_Msg,
  Teleport_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { MapLineDB } from '#tables/map/MapLineDB';
import { MapType } from '#tables/map/MapType';
import { DropItemHelper } from '../drops/DropItemHelper';
import { isPageOpen, queueOverlay } from '../overlayQueue';
import { gameEngine } from '../render/view/GameEngine';
import type { UnitMove } from '../units/actions/HeroWalkAction';
import { EntityController } from '../units/control/EntityController';
import { ControlState } from '../units/control/UnitEntity';
import { ElementEditer } from '../units/ElementEditer';
import { FightController } from '../units/FightController';
import type { GUnit } from '../units/GUnit';
import { upperFeatures } from '../upperFeatures';
import { beginFight } from './beginFight';
import { grid2Map } from './cells';
import { clearMap } from './clearMap';
import { keepField } from './keepField';
import { MapEffect } from './MapEffect';
import { MapManager } from './MapManager';
import { unseenChapter } from './unseenChapter';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.MAP]: MapService;
  }
}

/** Time until the hero enters the new map. By then, the curtain has closed. */
const CURTAIN_MS = 512;
const LANDING_MS = 60;
/** Maximum time that the hero waits for the countdown screen before a fight to load */
const MAX_SCREEN_WAIT_MS = 2000;

/** Number of stages after which the hero moves to the next map, where it earns more while it is idle */
const STAGES_PER_MAP = 10;

/** Changes the hero's map, and moves all units as the server says */
export class MapService extends Service {
  /** False during a change of the map. Neither the server nor this client moves units then. */
  canMove = true;
  /** Whether the hero has arrived on the new map, so that other units can be created */
  isChangeMapEffectCompleted = false;
  /** Id of the previous map */
  private lastMapId: number | undefined;

  override onRegister(): void {
    super.onRegister();
    this.onReply(1201, this.changeStage_S2C);
    this.onReply(1202, this.move_S2C);
    this.onReply(1203, this.teleport_S2C);
    this.onReply(1204, this.fly_S2C);
    this.onReply(1205, this.flyEnd_S2C);
    this.onReply(1206, this.pickUpDropGoods_S2C);
    this.onReply(1207, this.roleResurgence_S2C);
    this.onReply(1208, this.roleCollect_S2C);
    this.onReply(1211, this.flying_S2C);
  }

  // ---- changing the map

  /** Requests another map. Units don't move until the answer has come. */
  changeMap(mapId: number): void {
    this.changeMapBefore();
    this.send(1201, { mapId });
  }

  /** Stops all units. For features that move the hero to another map with a message of their own. */
  changeMapBefore(): void {
    this.canMove = false;
  }

  private changeStage_S2C({ data }: NetData<ChangeStage_S2C_Msg>): void {
    const isOpen = this.checkSuccess(data);
    const map = isOpen && singleton(MapLineDB).getMapInfo(data.mapId);
    if (!map) {
      if (isOpen) throwError(`There is no map ${data.mapId}.`);
      this.canMove = this.isChangeMapEffectCompleted;
      return;
    }
    keepField(Core.mapId, data.mapId);
    this.lastMapId = Core.mapId;
    Core.mapId = data.mapId;
    Core.currentMap = map;
    this.canMove = false;
    this.isChangeMapEffectCompleted = false;
    dispatch(Events.MAP_CHANGE_STARTED);
    clearMap();
    Global.clearCallLater(this.enterMap, this);
    if (Core.isLoginEnterMap) this.enterMap(data);
    else {
      if (!opensWithStory(data.mapType)) singleton(MapEffect).show();
      Global.callLater(this.enterMap, CURTAIN_MS, this, data);
    }
    Core.isLoginEnterMap = false;
    traceRelease('enterMap complete!!!', data.mapId);
  }

  private enterMap({ mapType, x, y }: ChangeStage_S2C_Msg): void {
    const map = Core.currentMap!;
    singleton(DropItemHelper).forgetGains();
    MapManager.changeMap(mapType);
    gameEngine.enterMap(map);
    if (Command.flags.printChangeMapData) trace('玩家切换地图，当前服务器坐标', x, y);
    const [column, row] = (MapManager.rules.startsAtBirthPoint && map.birthPoint) || [x, y];
    singleton(ElementEditer).createRoleDto(Core.hero!, { x: column, y: row });
    this.isChangeMapEffectCompleted = true;
    this.showScreens(mapType);
    this.canMove = true;
    dispatch(Events.MAP_ENTERED);
  }

  private showScreens(mapType: number): void {
    const stages = singleton(MapLineDB).getMapLineCfg(this.lastMapId!);
    if (stages?.mapType === MapType.STAGE) showIdleIncome();
    if (mapType > MapType.STAGE) toggle(ScreenId.ENTER_CUSTOM, -1);
    const { readyKind } = MapManager.rules;
    if (!readyKind || !facade.hasMediator(ScreenId.FUBEN_READY)) return;
    Core.unitEntity!.changeState(ControlState.WAIT);
    mediatorExec(ScreenId.FUBEN_READY, false, 'startFubenReady', true, readyKind);
    continueWithoutScreen(ScreenId.FUBEN_READY, beginFight, MAX_SCREEN_WAIT_MS);
  }

  // ---- walking and teleporting

  /** Reports the walk of a unit that this client controls. When the unit stops, both points are the same. */
  moveTo(fromX: number, fromY: number, toX: number, toY: number, id: number, faceTo: number): void {
    if (!this.canMove) return;
    this.send(1202, { id, fromX, fromY, toX, toY, faceTo, mapID: Core.mapId });
  }

  /** Requests the teleport of a unit that this client controls to a cell. */
  teleportTo(id: number, x: number, y: number): void {
    if (this.canMove) this.send(1203, { id, x, y });
  }

  /**
   * Moves a unit that this client doesn't control. This message contains pixels, while all others about the map contain
   * cells.
   */
  private move_S2C({ data }: NetData<Move_Msg>): void {
    const unit = this.findForeign(data.id);
    if (!unit) return;
    const { toX: x, toY: y, faceTo } = data;
    if (data.fromX === x && data.fromY === y) {
      unit.standAt({ x, y });
      unit.faceTo = faceTo;
      return;
    }
    const { walkTarget: last } = unit;
    if (unit.moving && (!last || (last.x === x && last.y === y))) return;
    unit.walkTarget = { x, y };
    endCast(unit);
    unit.moveTo(x, y);
    dispatchMove(unit, x, y);
  }

  private teleport_S2C({ data }: NetData<Teleport_Msg>): void {
    const unit = this.canMove && singleton(FightController).getEntity(data.id);
    if (!unit) return;
    unit.standAt(grid2Map({ x: data.x, y: data.y }));
    if (data.id !== Core.hero?.id) return;
    Core.unitEntity?.changeState(ControlState.FIND_PATH);
    dispatch(Events.HERO_TELEPORTED, unit);
  }

  // ---- flying

  fly(id: number, time: number, points: readonly Readonly<Point>[], withMount: boolean): void {
    this.send(1204, { id, time, points: [...points], params: [Number(withMount)] });
  }

  /** Reports the part of a unit's flight that is still to come, in the middle of the flight. */
  flying(id: number, time: number, points: readonly Readonly<Point>[], withMount: boolean): void {
    const params = withMount ? [1] : undefined;
    const [point] = points;
    const rest = { id, time, point: point!, points: [...points], params, mapID: Core.mapId };
    this.send(1211, rest);
  }

  flyEnd(id: number, point: Readonly<Point>): void {
    this.send(1205, { id, point, mapID: Core.mapId });
  }

  private fly_S2C({ data }: NetData<Fly_Msg>): void {
    this.letFly(data, true);
  }

  private flying_S2C({ data }: NetData<Flying_Msg>): void {
    if (!singleton(FightController).getEntity(data.id)?.flying) this.letFly(data, false);
  }

  private letFly({ id, time, points, params }: Fly_Msg, withTakeOff: boolean): void {
    const unit = this.findForeign(id);
    if (!unit || !points?.length) return;
    unit.standAt(grid2Map({ ...points[0]! }));
    endCast(unit);
    unit.flyTo(points, time, undefined, params?.[0] === 1, withTakeOff);
  }

  private flyEnd_S2C({ data }: NetData<FlyEnd_Msg>): void {
    const unit = this.findForeign(data.id);
    if (unit && data.point) Global.callLater(land, LANDING_MS, unit, data.id, data.point);
  }

  // ---- drops, revival and gathering

  pickUpDropGoods_C2S(guids: number[]): void {
    this.send(1206, { guids });
  }

  private pickUpDropGoods_S2C({ data }: NetData<PickUpDropGoods_S2C_Msg>): void {
    singleton(DropItemHelper).pickedUp(data);
  }

  roleResurgence_C2S(): void {
    this.send(1207);
  }

  roleCollect_C2S(guid: number): void {
    this.ask(1208, { guid });
  }

  /** Whether a request to gather is waiting for its answer */
  get isCollecting(): boolean {
    return this.isWaitingFor(1208);
  }

  private roleResurgence_S2C({ data }: NetData<RoleResurgence_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const unit = singleton(FightController).getEntity(data.guid);
    if (unit) revive(unit, data.point ?? undefined);
    const { taskProxy } = upperFeatures;
    if (taskProxy) taskProxy.isAutoGuanKa = false;
    toggle(ScreenId.ENTER_CUSTOM, -1);
    dispatch(Events.AUTO_STAGE_STOPPED);
    dispatch(Events.UNIT_REVIVED);
  }

  private roleCollect_S2C({ data }: NetData<RoleCollect_S2C_Msg>): void {
    const { campBattleProxy } = upperFeatures;
    const isChoosing = this.checkSuccess(data) && MapManager.rules.offersChoice;
    if (isChoosing && campBattleProxy) campBattleProxy.collected(data.guid!);
    else Core.unitEntity?.changeState(ControlState.STANDBY);
  }

  /** Returns a unit that this client doesn't control, or undefined during a change of the map. */
  private findForeign(guid: number): GUnit | undefined {
    if (!this.canMove || guid === Core.hero?.id || guid === Core.petGuid) return undefined;
    return singleton(FightController).getEntity(guid);
  }
}

/**
 * Shows what the hero earns on the next map while it is idle, unless the player has a screen open. The story of a new
 * chapter comes first.
 */
function showIdleIncome(): void {
  if (isPageOpen()) return;
  const { nextGuanka, preMapID } = upperFeatures.taskProxy ?? {};
  const done = (nextGuanka?.id ?? 1) - 1;
  const movesOn = done > 0 && done % STAGES_PER_MAP === 0 && preMapID !== Core.mapId;
  if (!movesOn || !preMapID) return;
  const show = () => mediatorExec(ScreenId.GUAJI, false, 'setData', true, preMapID);
  if (unseenChapter()) queueOverlay(show);
  else show();
}

/** Returns whether the map opens with the story of a new chapter, which has a curtain of its own. */
const opensWithStory = (mapType: number): boolean =>
  mapType === MapType.FIELD && unseenChapter() !== undefined;

function revive(unit: GUnit, cell: Readonly<Point> | undefined): void {
  singleton(EntityController).getEntity(unit.guid)?.revived();
  if (unit.guid === Core.hero?.id) toggle(ScreenId.REVIVE_2, -1);
  if (cell) unit.standAt(grid2Map({ ...cell }));
  unit.revival();
  dispatchMove(unit, unit.x, unit.y);
}

function dispatchMove({ faceTo, guid }: GUnit, x: number, y: number): void {
  const move: UnitMove = { x, y, faceTo, guid };
  dispatch(Events.UNIT_MOVED, move);
}

/**
 * Ends the cast of a unit that starts to walk, because on the server the cast has already ended. Monsters finish their
 * attacks before they walk.
 */
function endCast(unit: GUnit): void {
  if (!unit.isMonster && !unit.moving) unit.toStand();
}

/**
 * Puts a unit where its flight has ended. Runs after a delay, when the pooled object may already be used for another
 * unit.
 */
function land(this: GUnit, guid: number, cell: Readonly<Point>): void {
  if (this.guid === guid) this.standAt(grid2Map({ ...cell }));
}
