import type { DisplayObject } from '#engine/DisplayObject';
import { recyclable } from '#framework/core/recyclable';
import { ImageUnit } from '#world/units/ImageUnit';
import { getRoleClothUI, getRolePstUI, getRoleWeaponUI } from '#world/units/looks';

/** A hero as it begins, who stands on a screen and looks at the player. */
export class RoleFigure {
  private unit: ImageUnit | undefined;

  show(parent: DisplayObject, gender: number, scale = 1): void {
    this.hide();
    const unit = recyclable(ImageUnit);
    unit.initialize(getRolePstUI(gender));
    unit.setCloth(getRoleClothUI(gender));
    unit.setWeapon(getRoleWeaponUI(gender));
    unit.scale = scale;
    unit.addToContainer(parent);
    this.unit = unit;
  }

  hide(): void {
    this.unit?.recycle();
    this.unit = undefined;
  }
}
