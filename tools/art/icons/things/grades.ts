import {
  BLUE,
  GOLD,
  GREEN,
  INKY,
  IRON,
  LEATHER,
  ORANGE,
  PEARL,
  PINK,
  RED,
  STEEL,
  TEAL,
  VIOLET,
  WOOD,
} from './dyes';
import { type Tier, type TierName, tiers } from './tiers';

/**
 * Shapes and colours of the equipment of each grade. Four grades share a shape. The colours follow the names of the
 * grades: green wood, cold iron, dark copper, red gold and so on.
 */
export const gearGrades: readonly (readonly [shape: TierName, dye: Tier])[] = [
  ['plain', { body: ['#eef4c8', '#9cbc58', '#48682c'], trim: LEATHER, cloth: WOOD, gem: ORANGE }],
  ['plain', { body: ['#f4fbff', '#a4c8ec', '#44689c'], trim: IRON, cloth: BLUE, gem: TEAL }],
  ['plain', { body: ['#ffdcb0', '#c4743a', '#5a2814'], trim: INKY, cloth: INKY, gem: RED }],
  ['plain', { body: ['#fff0b8', '#ffb432', '#b44a14'], trim: RED, cloth: RED, gem: GOLD }],
  ['jade', { body: VIOLET, trim: PEARL, cloth: VIOLET, gem: PINK }],
  ['jade', tiers.jade],
  ['jade', { body: PEARL, trim: BLUE, cloth: ['#ffffff', '#c4e2ff', '#6890c8'], gem: BLUE }],
  ['jade', { body: BLUE, trim: GOLD, cloth: TEAL, gem: PEARL }],
  ['gold', tiers.gold],
  ['gold', { body: PEARL, trim: STEEL, cloth: BLUE, gem: VIOLET }],
  ['gold', { body: ['#dce4ff', '#5868e0', '#1a2280'], trim: GOLD, cloth: INKY, gem: GOLD }],
  ['gold', { body: INKY, trim: GREEN, cloth: INKY, gem: GREEN }],
  ['star', { body: STEEL, trim: GOLD, cloth: BLUE, gem: RED, glow: '#8ac8ff' }],
  ['star', tiers.star],
  ['star', { body: PINK, trim: PEARL, cloth: VIOLET, gem: TEAL, glow: '#ff9ad0' }],
  ['star', { body: GOLD, trim: IRON, cloth: LEATHER, gem: ORANGE, glow: '#ffc84a' }],
  ['flame', { body: PEARL, trim: INKY, cloth: INKY, gem: PEARL, glow: '#ffffff' }],
  ['flame', { body: RED, trim: INKY, cloth: INKY, gem: RED, glow: '#ff4a4a' }],
  ['flame', { body: VIOLET, trim: GOLD, cloth: PINK, gem: TEAL, glow: '#c08aff' }],
  ['flame', tiers.flame],
];

/** Number of a grade in the names of its icons. The icons of the first grade have no number. */
export type NumberedGrade =
  (2 | 3 | 4 | 5 | 6 | 7 | 8 | 9 | 10) | (11 | 12 | 13 | 14 | 15 | 16 | 17 | 18 | 19 | 20);
