/*
 * Holds the colours of nine robes as plain data, to be spread into a complete look. The arrays run
 * from light to dark: three shades for `robe`, two for `inner` and `sash`. Heroes and rogues share
 * these objects, and spreading copies just the references to the arrays, so changing an array in
 * place would alter each look that uses it.
 */
import type { Look } from './Look';

/**
 * Hair, hat, weapon and cape aren't among these fields, so spreading a robe leaves them as they
 * were.
 */
type Robe = Pick<Look, 'robe' | 'inner' | 'sash' | 'trim' | 'gem' | 'boots'>;

export const crimson: Robe = {
  robe: ['#ff9a7a', '#d8343a', '#7a1430'],
  inner: ['#fff6d8', '#f0c878'],
  sash: ['#ffd45a', '#b8741f'],
  trim: '#ffe08a',
  gem: '#7ff0d0',
  boots: '#5a1a2a',
};

export const jade: Robe = {
  robe: ['#c8f4c0', '#5fb87a', '#28684f'],
  inner: ['#fffbe8', '#dfe8c0'],
  sash: ['#b87a4a', '#6a3f24'],
  trim: '#f4e6a8',
  gem: '#ffb04a',
  boots: '#4a3a2a',
};

export const midnight: Robe = {
  robe: ['#8a92d8', '#39408f', '#171b4a'],
  inner: ['#e8ecff', '#a8b0e0'],
  sash: ['#c0c8e8', '#5f6aa0'],
  trim: '#e8eefc',
  gem: '#7fdcff',
  boots: '#14163a',
};

export const ivory: Robe = {
  robe: ['#ffffff', '#e6e0f0', '#a098c0'],
  inner: ['#d8f0ff', '#9fc0e0'],
  sash: ['#5f8fe0', '#2a4a98'],
  trim: '#f0cc6a',
  gem: '#ff7a8a',
  boots: '#3a3a58',
};

export const golden: Robe = {
  robe: ['#fff6b0', '#f5b82e', '#a8640f'],
  inner: ['#fff0e8', '#f0a890'],
  sash: ['#e8484a', '#8a1a2a'],
  trim: '#fffbe0',
  gem: '#ff5a5a',
  boots: '#7a3a10',
};

export const inky: Robe = {
  robe: ['#6a6280', '#2c2638', '#100c18'],
  inner: ['#d8d0e8', '#8a80a0'],
  sash: ['#e8484a', '#7a1020'],
  trim: '#b8a8d8',
  gem: '#ff6a6a',
  boots: '#181220',
};

/**
 * The white trim is also the colour of the light rings around upgraded versions of this robe.
 */
export const snowy: Robe = {
  robe: ['#ffffff', '#c0ecff', '#6aa8d8'],
  inner: ['#ffffff', '#e0f4ff'],
  sash: ['#7fc8f0', '#3878b8'],
  trim: '#ffffff',
  gem: '#5fd8ff',
  boots: '#5a88b8',
};

export const peacock: Robe = {
  robe: ['#7ff0e0', '#12989a', '#0a4a5a'],
  inner: ['#fff4d0', '#ffc870'],
  sash: ['#ff9a3d', '#b04a10'],
  trim: '#ffd24a',
  gem: '#4a6aff',
  boots: '#0f3a48',
};

export const starry: Robe = {
  robe: ['#c8a8ff', '#6a3ad0', '#24125a'],
  inner: ['#fff8e0', '#f0d08a'],
  sash: ['#ffd84a', '#b87818'],
  trim: '#ffe88a',
  gem: '#7fe8ff',
  boots: '#1f1048',
};
