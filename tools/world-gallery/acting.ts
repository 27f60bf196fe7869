import { recyclable } from '#framework/core/recyclable';
import { UnitAction } from '#world/units/actions/UnitAction';
import type { Unit } from '#world/units/Unit';

class Repetition extends UnitAction {
  play(animation: number): this {
    this._action = animation;
    return this;
  }

  override playComplete(): void {}
}

/** Repeats an action of a unit. */
export function perform(unit: Unit, animation: number): void {
  unit.startUnitAction(recyclable(Repetition).play(animation));
}

/** Gives a unit the pictures of a name. Heroes have a weapon. */
export function dress(unit: Unit, key: string): void {
  unit.setCloth(key);
  if (key.startsWith('NA')) unit.setWeapon(key);
}
