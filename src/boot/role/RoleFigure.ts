import type { DisplayObject } from '#engine/DisplayObject';
import { recyclable } from '#framework/core/recyclable';
import { ImageUnit } from '#world/units/ImageUnit';
import { getRoleClothUI, getRolePstUI, getRoleWeaponUI } from '#world/units/looks';
import type { HeroVO } from '../account/HeroVO';

/** A new hero wears nothing special. */
type Look = Pick<HeroVO, 'gender'> &
  Partial<
    Pick<HeroVO, 'clothesIllusion' | 'clothesIllusionLevel' | 'armsIllusion' | 'armsIllusionLevel'>
  >;

/** A hero who stands on a screen and looks at the player. */
export class RoleFigure {
  private unit: ImageUnit | undefined;

  show(parent: DisplayObject, look: Look, scale = 1): void {
    const { gender } = look;
    this.hide();
    const unit = recyclable(ImageUnit);
    unit.initialize(getRolePstUI(gender));
    unit.setCloth(getRoleClothUI(gender, look.clothesIllusion, look.clothesIllusionLevel));
    unit.setWeapon(getRoleWeaponUI(gender, look.armsIllusion, look.armsIllusionLevel));
    unit.scale = scale;
    unit.addToContainer(parent);
    this.unit = unit;
  }

  hide(): void {
    this.unit?.recycle();
    this.unit = undefined;
  }
}
