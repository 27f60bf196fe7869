import { UnitAction } from './UnitAction';

/** Plays an attack animation without hitting anything */
export class EmptyAttackAction extends UnitAction {
  play(animation: number): this {
    this._action = animation;
    return this;
  }
}
