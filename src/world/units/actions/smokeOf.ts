const INK = 0x4a3566;
/** By the land from which a figure has its coat. */
const coats: readonly (readonly [land: string, colour: number])[] = [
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
  // Bamboo, mushrooms and jelly
  monster_31: 0x8fc46a,
  monster_32: 0xd8a088,
  monster_34: 0x7fd0e8,
  // Whatever burns
  monster_39: 0xff7a2c,
  boss_04: 0xff7a2c,
  boss_06: 0xff7a2c,
  // Snow and ice
  monster_41: 0xdff0ff,
  monster_42: 0xb8dcff,
  boss_12: 0xc4e8ff,
  // Bones and desert
  monster_37: 0xe4dcc8,
  monster_43: 0xd8a860,
};

/** The colour of what is left of a monster: fur turns to dust, fire to embers, demons to ink. */
export function smokeOf(figure: string): number {
  const known = figures[figure];
  if (known !== undefined) return known;
  for (const [land, colour] of coats) if (figure.endsWith(land)) return colour;
  return INK;
}
