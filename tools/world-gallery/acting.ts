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

/** Plays an animation of a unit in a loop. */
export function perform(unit: Unit, animation: number): void {
  unit.startUnitAction(recyclable(Repetition).play(animation));
}

/** Gives a unit the body with this name. Heroes also get the weapon of the same name. */
export function dress(unit: Unit, key: string): void {
  unit.setCloth(key);
  if (key.startsWith('NA')) unit.setWeapon(key);
}
