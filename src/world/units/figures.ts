import { recyclable } from '#framework/core/recyclable';
import { stanceOf } from '#tables/role/stanceOf';
import { ImageUnit } from '#world/units/ImageUnit';
import { getRoleClothUI, getRolePstUI, getRoleWeaponUI } from '#world/units/looks';
import type { HeroVO } from '../HeroVO';

/** Appearance of a hero. Without an outfit and a weapon, all heroes of a gender look alike. */
export type HeroLook = Pick<HeroVO, 'gender'> &
  Partial<
    Pick<HeroVO, 'clothesIllusion' | 'clothesIllusionLevel' | 'armsIllusion' | 'armsIllusionLevel'>
  >;

/** Creates the figure of a monster, pet or the like for a screen. `look` is the key of its larger pictures. */
export function figure(look: string): ImageUnit {
  const unit = recyclable(ImageUnit);
  unit.initialize(look);
  unit.setCloth(look);
  return unit;
}

/**
 * Creates the figure of a hero for a screen. With `name`, its stance depends on the name, so that heroes in a group
 * don't all look alike.
 */
export function heroFigure(look: HeroLook, name?: string): ImageUnit {
  const { gender } = look;
  const cloth = getRoleClothUI(gender, look.clothesIllusion, look.clothesIllusionLevel);
  const weapon = getRoleWeaponUI(gender, look.armsIllusion, look.armsIllusionLevel);
  // Only outfits and weapons at their first stage have pictures in other stances.
  const isPlain =
    cloth === getRoleClothUI(gender, look.clothesIllusion) &&
    weapon === getRoleWeaponUI(gender, look.armsIllusion);
  const stance = name && isPlain ? stanceOf(name) : '';
  const unit = recyclable(ImageUnit);
  unit.initialize(getRolePstUI(gender));
  unit.setCloth(cloth.replace('_ui', `${stance}_ui`), stance ? unit.pstInfo : undefined);
  unit.setWeapon(weapon.replace('_ui', `${stance}_ui`));
  return unit;
}
