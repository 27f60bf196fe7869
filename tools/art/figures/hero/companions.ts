/*
 * Defines two looks by layering: each starts from rose, replaces parts of it with ivory or
 * crimson, and sets its own values last, because later entries win.
 */
import { type Look, rose, weapons } from './Look';
import { crimson, ivory } from './robes';

/** Women who accompany the hero. */

export const moonlight: Look = {
  ...rose,
  ...ivory,
  robe: ['#ffffff', '#cfdcff', '#7f8fd8'],
  hair: '#e8ecff',
  shine: '#ffffff',
  eyes: '#5a7df0',
  weapon: weapons.sword,
  glow: '#a8d8ff',
};

export const sunset: Look = {
  ...rose,
  ...crimson,
  robe: ['#ffc27a', '#f0643a', '#a02848'],
  hair: '#7a1f2c',
  shine: '#ff9a6a',
  eyes: '#e0652a',
  hat: 'phoenix',
  weapon: weapons.sabre,
  glow: '#ff9a4a',
};
