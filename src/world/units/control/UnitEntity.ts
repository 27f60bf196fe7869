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

/** States of a unit's controller */
export const ControlState = {
  STANDBY: 1,
  ATTACKING: 2,
  MOVING: 4,
  FIND_PATH: 6,
  /** The unit stands still until a screen or a service releases it, or until the server answers. */
  WAIT: 7,
  GATHERING: 8,
  FLY: 9,
  READY_FLY: 10,
} as const;

type StateHandler = (now: number) => void;

/**
 * Decides in every frame what a unit does next, depending on its state. `changeState` requests another state, which
 * applies from the next frame on.
 */
export abstract class UnitEntity {
  unit: GUnit | undefined;
  /** Turning points of the path that the unit has not reached yet, the next one last */
  protected path: Point[] = [];
  /** Cell to which the path leads */
  protected curWalkToPos: Readonly<Point> | undefined;
  protected abstract readonly stateHandler: Partial<Record<number, StateHandler>>;
  private readonly pathFinder = new Astar();
  private search: PathHandle | undefined;
  private onWalkEnd: (() => void) | undefined;
  private _state: number = ControlState.STANDBY;
  private nextState: number | undefined;
  /** Time until which the controller does nothing */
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

  /** Turns the unit's own decisions on or off. */
  changeAITick(isOn: boolean): void {
    if (isOn) tickMgr.add(this.onRender, this);
    else tickMgr.remove(this.onRender, this);
  }

  changeState(state: number): void {
    // Stops the path search. Its result would make the unit walk, although it has to stand still.
    if (state === ControlState.WAIT || state === ControlState.ATTACKING) this.stopSearch();
    const isWaiting = this._state === ControlState.WAIT && Global.now < this.aiTime;
    if (isWaiting && state !== ControlState.WAIT) return;
    this.nextState = state;
  }

  /** Called when the unit has lost its last hit points. */
  died(): void {}

  /** Called when the unit has revived. */
  revived(): void {
    this.changeState(ControlState.STANDBY);
  }

  /** Called when the unit's attack has ended or was interrupted. */
  attackEnded(): void {
    if (this._state === ControlState.ATTACKING) this.castEnded();
  }

  /**
   * Lets the unit choose its next action. If a screen or service makes it wait, it keeps waiting, even when a late
   * answer to a cast arrives.
   */
  castEnded(): void {
    if (!this.isHeld) this.changeState(ControlState.STANDBY);
  }

  /** Whether a screen or a service makes the unit wait */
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

  /** Searches a path to a cell, and follows it once it is found. */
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
    // Lets the first step of the new path start, even if the unit is still taking a step of the old one.
    this.unit!.moving = false;
    this.changeState(ControlState.MOVING);
  }

  /** Called when no path leads nearer to the goal. */
  protected pathFailed(): void {
    this.changeState(ControlState.STANDBY);
  }

  /** Walks to the next turning point as soon as the unit stands still. Returns false at the end of the path. */
  protected walkOn(type: typeof WalkAction): boolean {
    const unit = this.unit!;
    if (unit.moving) return true;
    const next = this.path.at(-1);
    if (!next) return false;
    if (unit.moveToCell(next.x, next.y, type)) this.path.pop();
    return true;
  }

  /** Whether the caller of `walkToPos` is waiting for the end of the walk */
  protected get isExpected(): boolean {
    return this.onWalkEnd !== undefined;
  }

  /** Continues a walk after a cast has interrupted it. The walk ends if no path leads nearer to the goal. */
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

  // ---- map changes and removal

  protected mapChange(): void {
    this.pathFinder.bindMap(Core.currentMap!);
    this.mapChangeStart();
  }

  protected mapChangeStart(): void {
    this.dropPath();
  }

  /** Stops the unit, which does nothing until `changeAITick` turns it on again. */
  reset(): void {
    this.unit?.revival();
    this.unit?.stopRender();
    this.unit?.stopCurrentAction();
    this.changeAITick(false);
    this.mapChangeStart();
    this.changeState(ControlState.STANDBY);
  }

  /** Removes the controller and its unit. */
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
