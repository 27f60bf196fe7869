/** Colours of the light for each breakthrough: jade, silver, gold, amethyst, ruby and sun */
export const RANK_COLOURS: readonly number[] = [
  0x6affb0, 0xb8dcff, 0xffd04a, 0xcf8aff, 0xff5a8a, 0xfff0a0,
];
