import { ResPrefix } from '#framework/util/resourceNames';
import { getRoleClothUI, getRoleWeaponUI } from '#world/units/looks';

/** Gender that a new player sees first: 0 for a man, 1 for a woman. */
export const firstGender = Math.floor(Math.random() * 2);

const figures = [
  ResPrefix.Cloth + getRoleClothUI(firstGender),
  ResPrefix.Weapon + getRoleWeaponUI(firstGender),
];

/** Files that the creation of a role shows at once. Loaded before, so that nothing appears piece by piece. */
export const firstRoleFiles: readonly string[] = [
  'p/createrole/terrace.jpg',
  'f/NA10.png',
  'f/NA11.png',
  ...figures.flatMap((folder) => [`${folder}/d.json`, `${folder}/a.png`]),
];
