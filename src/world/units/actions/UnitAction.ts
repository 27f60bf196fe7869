import type { Point } from '#engine/geometry';
import { Animation } from '../../render/Animation';
import type { Unit } from '../Unit';

/**
 * An action of a unit, such as walking. A unit always has one action, from `start` to `recycle`. All actions are pooled
 * (`recyclable(WalkAction)`), and release their unit when they return to the pool.
 */
export class UnitAction {
  /** Animation of the action. If undefined, the unit keeps its current one. */
  protected _action: number | undefined = Animation.STAND;
  protected _isEnd = false;

  declare recycle: () => void;

  get isEnd(): boolean {
    return this._isEnd;
  }

  /** Whether another action may replace this one before it has ended */
  get canStop(): boolean {
    return true;
  }

  /** Point to which the action moves the unit, if it does */
  get destination(): Readonly<Point> | undefined {
    return undefined;
  }

  start(_unit: Unit, _now: number): void {
    this._isEnd = false;
  }

  playAction(unit: Unit, now: number, frame?: number): void {
    if (this._action !== undefined) unit.doAction(now, this._action, frame);
  }

  /** Called in every frame, before the unit is drawn. */
  doData(_unit: Unit, _now: number): void {}

  /** Called when the animation shows a frame with an event, such as a hit. */
  dispatchEvent(_unit: Unit, _event: number, _now: number): void {}

  /** Called when the animation has ended. It plays again, unless the action has ended, too. */
  playComplete(_unit: Unit, _now: number): void {
    this._isEnd = true;
  }

  /** Called when another action replaces this one before it has ended. */
  terminate(_unit: Unit): void {}

  onRecycle(): void {
    this._isEnd = true;
  }
}
