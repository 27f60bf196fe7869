/*
 * Adds the fragments and the levels of each divine weapon to the world. A weapon's position in
 * `divineWeapons`, counted from 1, is its id in both tables and also selects its fragment names
 * and attributes.
 */
import { gainsAt } from '#tables/balance/gains';
import { CLUES_OF_WEAPON, growthLines } from '#tables/balance/growth';
import { divineWeapons } from '#tools/art/scenes/growth/weapons';
import type { World } from '../World';

/** Fragments of a divine weapon, in the order in which the screen shows them around it */
const pieces = [
  ['剑尖', '剑身', '剑格', '剑柄', '剑穗', '剑鞘'],
  ['斧刃', '斧面', '斧背', '斧柄', '斧纹', '斧镦'],
  ['镜面', '镜背', '镜钮', '镜框', '铭文', '镜台'],
  ['鼎耳', '鼎腹', '鼎足', '鼎盖', '鼎纹', '鼎火'],
  ['钟钮', '钟身', '钟唇', '钟杵', '钟纹', '钟架'],
  ['琴面', '琴弦', '琴轸', '琴徽', '岳山', '龙池'],
];
/** Places where the weapon's fragments were lost, named in the descriptions */
const places = ['深潭之底', '雪山之巅', '古墓石室', '荒废的祭坛', '妖王的宝库', '云海尽头'];

const { clue, weapon } = growthLines;

export function addWeapons(world: World): void {
  divineWeapons.forEach(({ name }, index) => {
    addClues(world, name, index + 1);
    addLevels(world, index + 1);
  });
}

function addClues(world: World, weaponName: string, supremeID: number): void {
  // Each weapon needs its own row in `pieces`; without one this line throws.
  pieces[supremeID - 1]!.forEach((name, index) => {
    const location = index + 1;
    // Numbers the fragments of all weapons in one sequence. If a weapon has 6 clues, fragment 3 of
    // weapon 2 gets track 6 * 1 + 3 = 9.
    const track = CLUES_OF_WEAPON * (supremeID - 1) + location;
    // Shifts the places by one for each weapon, so its six fragments lie in six different places.
    // Weapon 1 starts at index 1 and its last fragment wraps around to 0.
    const place = places[(index + supremeID) % places.length];
    world.add('Clues', {
      id: 10 * supremeID + location,
      supremeID,
      name,
      describe: `${weaponName}的${name}，相传遗落在${place}。`,
      expend: [clue.material, clue.price(1, track)],
      location,
      ...gainsAt('clue', track, 1),
    });
  });
}

function addLevels(world: World, supremeID: number): void {
  for (let level = 1; level <= weapon.steps; level++) {
    const count = weapon.price(level);
    // A level with a price of zero gets no `expend` at all, because spreading `false` adds
    // nothing.
    world.add('Supreme', {
      id: 100 * supremeID + level,
      supremeID,
      level,
      ...(count > 0 && { expend: [weapon.material, count] as const }),
      ...gainsAt('weapon', supremeID, level),
    });
  }
}
