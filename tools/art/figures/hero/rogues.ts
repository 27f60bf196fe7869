/*
 * Builds a table of ten evil warriors, each a pair of look and build. A look starts with `evil`,
 * which returns a complete one; the robe, the arms and single fields follow and replace what they
 * name. The order matters: if `evil` came last, it would bring back the robe of the hero it is
 * based on. Women pass `rose` and have the build `woman`, while the others keep the default
 * `azure` and use `man` or `brute`.
 */
import { arms } from './arms';
import { azure, type Build, type Look, man, rose, weapons, woman } from './Look';
import { crimson, golden, inky, ivory, jade, midnight, peacock, snowy, starry } from './robes';

/** Broad men with large fists. */
const brute: Build = { ...man, breadth: 1.35, chest: 1.12, fists: 1.4 };

/** Warriors who have turned to evil, and lead monsters: each with its look and its build. */
export const rogues: readonly (readonly [Look, Build])[] = [
  [
    {
      ...evil('#3a3a4a', '#ff5a3a'),
      ...inky,
      hat: 'straw',
      weapon: weapons.sabre,
      cape: ['#d84a3a', '#5a1020'],
    },
    brute,
  ],
  [
    {
      ...evil('#d8402a', '#ffd23a'),
      ...crimson,
      ...arms.halberd,
      hat: 'horns',
      armour: ['#ffb04a', '#7a2a18'],
    },
    brute,
  ],
  [
    {
      ...evil('#2f6a4a', '#8fff6a', rose),
      ...jade,
      ...arms.spear,
      hat: 'hood',
      cape: ['#3f9a5a', '#123a2a'],
    },
    woman,
  ],
  [
    {
      ...evil('#f08a2a', '#4affd0'),
      ...golden,
      weapon: weapons.greatsword,
      armour: ['#fff0a8', '#a05a18'],
      cape: ['#e8942a', '#5a2a10'],
    },
    brute,
  ],
  [
    {
      ...evil('#e8e8f4', '#ff4a6a'),
      ...ivory,
      ...arms.staff,
      hat: 'official',
      cape: ['#8a6ad0', '#2a1a50'],
    },
    man,
  ],
  [
    {
      ...evil('#9adcff', '#2f5aff', rose),
      ...snowy,
      ...arms.flute,
      back: 'wings',
      armour: ['#ffffff', '#5aa8e0'],
    },
    woman,
  ],
  [
    {
      ...evil('#1a2a5a', '#7fe8ff'),
      ...midnight,
      ...arms.iceSword,
      hat: 'horns',
      cape: ['#4a6ae0', '#101840'],
    },
    man,
  ],
  [
    {
      ...evil('#6a3ab0', '#c8ff4a', rose),
      ...starry,
      ...arms.fan,
      hat: 'phoenix',
      cape: ['#a85ae0', '#2a1050'],
    },
    woman,
  ],
  [
    {
      ...evil('#ff7a2a', '#ffe04a'),
      ...crimson,
      ...arms.flameSword,
      back: 'wings',
      armour: ['#ff9a4a', '#8a1a18'],
    },
    man,
  ],
  [
    {
      ...evil('#f4f4ff', '#ff5a5a'),
      ...peacock,
      ...arms.sunSword,
      back: 'halo',
      hat: 'hood',
      cape: ['#1a8a90', '#082a3a'],
    },
    brute,
  ],
];

/** Returns the pale face of a rogue with its colours of hair and eyes. */
function evil(hair: string, eyes: string, hero = azure): Look {
  // These four fields come after the spread, so they win over the hero's own. The result is a new
  // object, and `azure` and `rose`, which the players' heroes use too, stay unchanged.
  // `evil('#3a3a4a', '#ff5a3a')` is `azure` with dark hair, red eyes, pale skin and white shine.
  return { ...hero, skin: '#e8cfc8', shine: '#ffffff', hair, eyes };
}
