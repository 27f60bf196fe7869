import { UnitAction } from './UnitAction';

/** Strikes a pose, but nobody. */
export class EmptyAttackAction extends UnitAction {
  play(animation: number): this {
    this._action = animation;
    return this;
  }
}
