import { heldWeapons } from '../../icons/things/looks';
import { DrawnWeapon } from './DrawnWeapon';
import type { Look } from './Look';

type Arm = Required<Pick<Look, 'weapon' | 'glow'>>;
type Name = keyof typeof heldWeapons;

/** Weapons that players can wear as a skin, by the names of their drawings, with the colour of their light. */
export const arms: Record<Name, Arm> = {
  flameSword: sword('flameSword', '#ff9a4a', 76),
  spear: pole('spear', '#8fffc0', 84, 20),
  sabre: sword('sabre', '#c89aff', 74),
  iceSword: sword('iceSword', '#7fdcff', 80),
  fan: pole('fan', '#b8f070', 74, 46),
  staff: pole('staff', '#ff7ab0', 80, 26),
  flute: pole('flute', '#7fe0b0', 78, 34),
  halberd: pole('halberd', '#ff5a4a', 82, 20),
  sunSword: sword('sunSword', '#ffd23d', 82),
};

function sword(name: Name, glow: string, length: number): Arm {
  const drawn = new DrawnWeapon(heldWeapons[name], glow, 38, 66);
  return { glow, weapon: { length, width: 1, drawn } };
}

/** Returns a long weapon that is held far from its end and points up. */
function pole(name: Name, glow: string, length: number, grip: number): Arm {
  const drawn = new DrawnWeapon(heldWeapons[name], glow, grip, 66);
  return { glow, weapon: { length, width: 1, upright: true, drawn } };
}
