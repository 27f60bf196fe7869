import type { HeroVO } from '#boot/account/HeroVO';
import { recyclable } from '#framework/core/recyclable';
import { ImageUnit } from '#world/units/ImageUnit';
import { getRoleClothUI, getRolePstUI, getRoleWeaponUI } from '#world/units/looks';

/** Without clothes and a weapon of their own all heroes of a gender look alike. */
export type HeroLook = Pick<HeroVO, 'gender'> &
  Partial<
    Pick<HeroVO, 'clothesIllusion' | 'clothesIllusionLevel' | 'armsIllusion' | 'armsIllusionLevel'>
  >;

/** A monster, pet or the like for a screen, by the key of its larger pictures. */
export function figure(look: string): ImageUnit {
  const unit = recyclable(ImageUnit);
  unit.initialize(look);
  unit.setCloth(look);
  return unit;
}

/** A hero for a screen. */
export function heroFigure(look: HeroLook): ImageUnit {
  const { gender } = look;
  const unit = recyclable(ImageUnit);
  unit.initialize(getRolePstUI(gender));
  unit.setCloth(getRoleClothUI(gender, look.clothesIllusion, look.clothesIllusionLevel));
  unit.setWeapon(getRoleWeaponUI(gender, look.armsIllusion, look.armsIllusionLevel));
  return unit;
}
