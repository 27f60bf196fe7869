import { ResPrefix } from '#framework/util/resourceNames';
import { getRoleClothUI, getRoleWeaponUI } from '#world/units/looks';

/** Whom a new player sees first: 0 male, 1 female. */
export const firstGender = Math.floor(Math.random() * 2);

const figures = [
  ResPrefix.Cloth + getRoleClothUI(firstGender),
  ResPrefix.Weapon + getRoleWeaponUI(firstGender),
];

/** All that role creation shows at once, so that it need not appear piece by piece. */
export const firstRoleFiles: readonly string[] = [
  'p/createrole/terrace.jpg',
  'f/NA10.png',
  'f/NA11.png',
  ...figures.flatMap((folder) => [`${folder}/d.json`, `${folder}/a.png`]),
];
