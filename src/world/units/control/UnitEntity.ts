import type { Point } from '#engine/geometry';
import { Global } from '#framework/clock/Global';
import { tickMgr } from '#framework/clock/tickMgr';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { off, on } from '#framework/core/Facade';
import { singleton } from '#framework/core/singleton';
import { Astar, type PathHandle } from '#world/paths/Astar';
import { map2Grid } from '../../map/cells';
import type { WalkAction } from '../actions/WalkAction';
import type { GUnit } from '../GUnit';
import { UnitState } from '../UnitState';
import { EntityController } from './EntityController';

/** What a controller is at. */
export const ControlState = {
  STANDBY: 1,
  ATTACKING: 2,
  MOVING: 4,
  FIND_PATH: 6,
  /** Held by a screen or a service, or waiting for an answer. */
  WAIT: 7,
  GATHERING: 8,
  FLY: 9,
  READY_FLY: 10,
} as const;

type StateHandler = (now: number) => void;

/**
 * Decides what a unit does next, frame by frame. What happens depends on its state; others ask for another state with
 * `changeState`, which holds from the next frame on.
 */
export abstract class UnitEntity {
  unit: GUnit | undefined;
  /** The way that is left, the next turning point last. */
  protected path: Point[] = [];
  /** The cell to which the way leads. */
  protected curWalkToPos: Readonly<Point> | undefined;
  protected abstract readonly stateHandler: Partial<Record<number, StateHandler>>;
  private readonly pathFinder = new Astar();
  private search: PathHandle | undefined;
  private onWalkEnd: (() => void) | undefined;
  private _state: number = ControlState.STANDBY;
  private nextState: number | undefined;
  /** Nothing happens before this time. */
  private aiTime = 0;

  constructor() {
    if (Core.currentMap) this.pathFinder.bindMap(Core.currentMap);
    on(Events.MAP_ENTERED, this.mapChange, this);
    on(Events.MAP_CHANGE_STARTED, this.mapChangeStart, this);
  }

  get state(): number {
    return this._state;
  }

  bindUnit(unit: GUnit): void {
    this.unit = unit;
    this._state = ControlState.STANDBY;
    singleton(EntityController).addEntity(this);
    this.changeAITick(true);
  }

  /** Lets the unit act by itself, or not. */
  changeAITick(isOn: boolean): void {
    if (isOn) tickMgr.add(this.onRender, this);
    else tickMgr.remove(this.onRender, this);
  }

  changeState(state: number): void {
    // An answer would send the unit on its way although it is to stand.
    if (state === ControlState.WAIT || state === ControlState.ATTACKING) this.stopSearch();
    const isWaiting = this._state === ControlState.WAIT && Global.now < this.aiTime;
    if (isWaiting && state !== ControlState.WAIT) return;
    this.nextState = state;
  }

  /** The unit has lost its last hit points. */
  died(): void {}

  /** The unit has come back to life. */
  revived(): void {
    this.changeState(ControlState.STANDBY);
  }

  /** The unit's attack is over, or has been broken off. */
  attackEnded(): void {
    if (this._state === ControlState.ATTACKING) this.castEnded();
  }

  /** Looks for something else to do. Who makes the unit wait lets it go, no late answer to a cast. */
  castEnded(): void {
    if (!this.isHeld) this.changeState(ControlState.STANDBY);
  }

  /** Whether a screen or a service makes the unit wait. */
  protected get isHeld(): boolean {
    return (this.nextState ?? this._state) === ControlState.WAIT;
  }

  setAIDelay(ms = 100): void {
    this.aiTime = Global.now + ms;
  }

  private onRender(): void {
    const { now } = Global;
    const { unit } = this;
    if (!unit || unit.isResting || unit.state === UnitState.DEAD || now < this.aiTime) return;
    if (this.nextState !== undefined) this._state = this.nextState;
    this.nextState = undefined;
    this.stateHandler[this._state]?.call(this, now);
  }

  // ---- walking

  /** Looks for a way to a cell, and walks it once it is found. */
  walkToPos(goal: Readonly<Point>, onEnd?: () => void): void {
    this.onWalkEnd = onEnd;
    const { curWalkToPos: last } = this;
    if (this.search && last?.x === goal.x && last.y === goal.y) return;
    this.stopSearch();
    this.curWalkToPos = { x: goal.x, y: goal.y };
    const { x, y } = map2Grid(this.unit, { x: 0, y: 0 });
    this.search = this.pathFinder.getPath(x, y, goal.x, goal.y, (path) => {
      this.search = undefined;
      this.takePath(path ?? [], { x, y });
    });
  }

  private stopSearch(): void {
    if (this.search) this.search.stop = true;
    this.search = undefined;
  }

  private takePath(path: Point[], start: Readonly<Point>): void {
    this.setAIDelay(-1);
    if (path.length === 0) {
      this.curWalkToPos = undefined;
      this.pathFailed();
      return;
    }
    const [second, first] = path.slice(-2) as [Point, Point?];
    if (first && isStraight(start, first, second)) path.pop();
    this.path = path;
    // The next step may begin before the present one has ended.
    this.unit!.moving = false;
    this.changeState(ControlState.MOVING);
  }

  /** There is no way that would lead nearer. */
  protected pathFailed(): void {
    this.changeState(ControlState.STANDBY);
  }

  /** Goes on to the next turning point as soon as the unit stands; false at the end of the way. */
  protected walkOn(type: typeof WalkAction): boolean {
    const unit = this.unit!;
    if (unit.moving) return true;
    const next = this.path.at(-1);
    if (!next) return false;
    if (unit.moveToCell(next.x, next.y, type)) this.path.pop();
    return true;
  }

  /** Somebody waits for the unit at the end of its way. */
  protected get isExpected(): boolean {
    return this.onWalkEnd !== undefined;
  }

  /** A cast has come between. Where no way leads on, the unit has come as far as it can. */
  protected goOnWalking(): void {
    if (this.curWalkToPos) this.walkToPos(this.curWalkToPos, this.onWalkEnd);
    else this.walkEnded();
  }

  protected walkEnded(): void {
    const { onWalkEnd } = this;
    this.dropPath();
    this.changeState(ControlState.STANDBY);
    onWalkEnd?.();
  }

  protected dropPath(): void {
    this.stopSearch();
    this.path = [];
    this.curWalkToPos = undefined;
    this.onWalkEnd = undefined;
  }

  // ---- maps and the end

  protected mapChange(): void {
    this.pathFinder.bindMap(Core.currentMap!);
    this.mapChangeStart();
  }

  protected mapChangeStart(): void {
    this.dropPath();
  }

  /** The unit stops and does nothing by itself until its tick goes on. */
  reset(): void {
    this.unit?.revival();
    this.unit?.stopRender();
    this.unit?.stopCurrentAction();
    this.changeAITick(false);
    this.mapChangeStart();
    this.changeState(ControlState.STANDBY);
  }

  /** Ends the controller and its unit. */
  clear(): void {
    off(Events.MAP_ENTERED, this.mapChange, this);
    off(Events.MAP_CHANGE_STARTED, this.mapChangeStart, this);
    this.changeAITick(false);
    this.dropPath();
    this.unit?.recycle();
    this.unit = undefined;
  }
}

const isStraight = (a: Readonly<Point>, b: Readonly<Point>, c: Readonly<Point>): boolean =>
  b.x - a.x === c.x - b.x && b.y - a.y === c.y - b.y;
