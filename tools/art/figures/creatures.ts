/*
 * Holds plain picture settings for one creature; nothing is computed here.
 */
import type { CreatureLook } from './Creature';

export const phoenix: CreatureLook = {
  icon: 'phoenix-bird',
  size: 92,
  floats: 14,
  back: ['#ffc24a', '#d9481f'],
};
