import { man } from '../hero/Look';
import type { DemonLook } from './DemonLook';

/** A red-faced robber of the mountains. */
export const imp: DemonLook = {
  robe: ['#a9b56c', '#6f7d42', '#3f4a2c'],
  inner: ['#e8d6a4', '#b39661'],
  sash: ['#9a5430', '#55291a'],
  trim: '#d0a850',
  gem: '#ff8a4a',
  hair: '#3a2a3c',
  shine: '#b08aa0',
  eyes: '#e0762a',
  boots: '#4a3030',
  skin: '#f0605a',
  skinShade: '#b02a48',
  glow: '#ffc27a',
  horns: 'single',
  hornColour: '#f2d08a',
  build: { ...man, breadth: 1.05 },
};

/** The lord of the red flames. */
export const flameLord: DemonLook = {
  robe: ['#d98a44', '#8f4426', '#4a1f22'],
  inner: ['#ffe6a8', '#d08a3a'],
  sash: ['#7a4ad0', '#3a1f72'],
  trim: '#ffd76a',
  gem: '#7fe9d4',
  hair: '#8a2a9a',
  shine: '#ff9a6a',
  eyes: '#ff5a1a',
  boots: '#3a2340',
  skin: '#e23a4a',
  skinShade: '#8a1440',
  glow: '#ff9a4a',
  horns: 'pair',
  hornColour: '#ffb93a',
  build: { ...man, breadth: 1.25, sleeve: 11 },
};
