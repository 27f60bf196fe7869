import type { Point } from '#engine/geometry';
import { Animation } from '../../render/Animation';
import type { Unit } from '../Unit';

/**
 * What a unit does. It always does one thing, from `start` to `recycle`; all actions come from a pool
 * (`recyclable(WalkAction)`) and drop their unit when they go back.
 */
export class UnitAction {
  /** The animation that goes with it; without one the unit keeps that which it has. */
  protected _action: number | undefined = Animation.STAND;
  protected _isEnd = false;

  declare recycle: () => void;

  get isEnd(): boolean {
    return this._isEnd;
  }

  /** Whether another action may take its place before the end. */
  get canStop(): boolean {
    return true;
  }

  /** Where it takes the unit, if it does. */
  get destination(): Readonly<Point> | undefined {
    return undefined;
  }

  start(_unit: Unit, _now: number): void {
    this._isEnd = false;
  }

  playAction(unit: Unit, now: number, frame?: number): void {
    if (this._action !== undefined) unit.doAction(now, this._action, frame);
  }

  /** Called with every frame, before the unit is drawn. */
  doData(_unit: Unit, _now: number): void {}

  /** The animation shows a frame that means something, such as a hit. */
  dispatchEvent(_unit: Unit, _event: number, _now: number): void {}

  /** The animation is through. Unless the action ends with it, it plays again. */
  playComplete(_unit: Unit, _now: number): void {
    this._isEnd = true;
  }

  /** Another action takes its place before the end. */
  terminate(_unit: Unit): void {}

  onRecycle(): void {
    this._isEnd = true;
  }
}
