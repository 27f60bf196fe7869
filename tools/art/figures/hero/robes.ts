import type { Look } from './Look';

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
