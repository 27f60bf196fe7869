const INK = 0x4a3566;
/** Smoke colours for regional variants of monsters, by the ending of the figure's name */
const variants: readonly (readonly [ending: string, colour: number])[] = [
  ['_fire', 0xff8636],
  ['_frost', 0xc4e8ff],
  ['_sand', 0xe6bd7c],
  ['_thunder', 0x8fa2ff],
  ['_ghost', 0xa58ad8],
];
const FUR = 0xaeb6c2;
const figures: Readonly<Record<string, number>> = {
  monster_16: 0xe0a05c,
  monster_24: FUR,
  boss_01: FUR,
  elder_01: FUR,
  lord_01: FUR,
  // Monsters of bamboo, mushrooms and jelly
  monster_31: 0x8fc46a,
  monster_32: 0xd8a088,
  monster_34: 0x7fd0e8,
  // Burning monsters
  monster_39: 0xff7a2c,
  boss_04: 0xff7a2c,
  elder_05: 0xff7a2c,
  lord_04: 0xff7a2c,
  boss_06: 0xff7a2c,
  // Monsters of snow and ice
  monster_41: 0xdff0ff,
  monster_42: 0xb8dcff,
  boss_12: 0xc4e8ff,
  // Skeletons, and monsters of the desert
  monster_37: 0xe4dcc8,
  monster_43: 0xd8a860,
};

/** Returns the colour of the smoke that a dead monster leaves: fur turns to dust, fire to embers, and demons to ink. */
export function smokeOf(figure: string): number {
  const known = figures[figure];
  if (known !== undefined) return known;
  for (const [ending, colour] of variants) if (figure.endsWith(ending)) return colour;
  return INK;
}
