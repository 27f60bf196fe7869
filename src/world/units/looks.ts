/**
 * Keys of the pictures and animations for a hero's outfit, weapon, mount and magic treasure, on the map and on screens
 */
import { $DD } from '#tables/DD';

/** Returns the key of the basic outfit and weapon for a gender. */
const plain = (gender: number): string => `NA1${gender}`;

export const getRolePst = (gender: number): string => plain(gender);

export function getRoleCloth(gender: number, fashionId: number): string {
  const fashion = $DD.Fashion[fashionId];
  return fashion ? `${fashion.url}_${gender}` : plain(gender);
}

export function getRoleWeapon(gender: number, illusionId: number): string {
  const illusion = $DD.Phantommartial[illusionId];
  return illusion ? `${illusion.bg}_${gender}` : plain(gender);
}

export const getmountCloth = (mountId: number): string => $DD.MountChange[mountId]?.pst ?? '';

/** Returns the key of a magic treasure's pictures, for the map as well as for screens. */
export const getFabaoUI = (id: number, level: number): string =>
  $DD.Fabao[id]?.getUrlByLevel(level) ?? 'NA1';

// Keys for figures on screens: these are larger than on the map, and show the stage of an outfit or weapon.

export const getRolePstUI = (gender: number): string => `${plain(gender)}_ui`;

export function getRoleClothUI(gender: number, fashionId = 0, level = 0): string {
  const fashion = fashionId > 0 && $DD.Fashion[fashionId];
  return `${fashion ? `${fashion.getUrlByLevel(level)}_${gender}` : plain(gender)}_ui`;
}

export function getRoleWeaponUI(gender: number, illusionId = 0, level = 0): string {
  const illusion = illusionId > 0 && $DD.Phantommartial[illusionId];
  return `${illusion ? `${illusion.getUrlByLevel(level)}_${gender}` : plain(gender)}_ui`;
}

export function getmountClothUI(mountId: number): string {
  const mount = $DD.MountChange[mountId];
  return mount ? `${mount.pak}_ui` : '';
}
