import { type Build, man, weapons, woman } from '../hero/Look';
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

/** Its kin in other lands. */
export const ghostImp: DemonLook = {
  ...imp,
  robe: ['#8f86b8', '#544a86', '#2a2452'],
  skin: '#b8e8d0',
  skinShade: '#5a9a90',
  hair: '#e8ecf8',
  shine: '#ffffff',
  eyes: '#7a3ae0',
  glow: '#b89aff',
  horns: 'none',
};
export const fireImp: DemonLook = {
  ...imp,
  robe: ['#e08a4a', '#a03a2a', '#501a24'],
  skin: '#ff9a4a',
  skinShade: '#c0402a',
  hair: '#e0302a',
  shine: '#ffd05a',
  glow: '#ff8a3a',
  horns: 'pair',
  hornColour: '#5a3a3a',
};
export const frostImp: DemonLook = {
  ...imp,
  robe: ['#f0f8ff', '#9fc4e8', '#4f78b0'],
  skin: '#8fd0f8',
  skinShade: '#3f78c0',
  hair: '#f4fbff',
  shine: '#ffffff',
  eyes: '#2a6ae0',
  glow: '#9fe8ff',
  hornColour: '#dff6ff',
};
export const sandImp: DemonLook = {
  ...imp,
  robe: ['#f4dca8', '#c89a5a', '#7a5430'],
  skin: '#d8a868',
  skinShade: '#8f5f34',
  hair: '#6a4428',
  shine: '#f0c080',
  eyes: '#3aa86a',
  weapon: weapons.sabre,
};
export const thunderImp: DemonLook = {
  ...imp,
  robe: ['#7fd0c8', '#2a7f8f', '#164258'],
  skin: '#7a9af0',
  skinShade: '#3a4ab0',
  hair: '#ffd84a',
  shine: '#fffbd0',
  eyes: '#e0a02a',
  glow: '#ffe87a',
  weapon: weapons.spear,
};

/** A lord's body: broad shoulders, fists, a cape and a weapon to match. */
const broad = { ...man, breadth: 1.2, chest: 1.45, fists: 1.9, sleeve: 11 };

/** Both hands on the sword that stands before it. */
const leaning: Build['stance'] = {
  step: 0.35,
  rightHand: [-3, 19, 50],
  leftHand: [5, 18, 47],
  blade: [0, 0.12, -1],
};
/** Arms spread, as if it called its children. */
const calling: Build['stance'] = {
  rise: 5,
  rightHand: [-31, 8, 62],
  leftHand: [31, 8, 64],
  blade: [-0.3, 0.1, 1],
};
/** The weapon over the shoulder, a fist on the hip. */
const shouldering: Build['stance'] = {
  step: -0.4,
  rightHand: [-21, 12, 54],
  leftHand: [25, 2, 42],
  blade: [-0.45, -0.7, 0.65],
};
/** Half turned away, the blade held out against whoever comes. */
const barring: Build['stance'] = {
  lean: 0.15,
  step: 0.7,
  rightHand: [-24, 14, 56],
  leftHand: [19, -10, 44],
  blade: [-0.85, 0.5, 0.2],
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
  build: { ...broad, stance: leaning },
  weapon: weapons.greatsword,
  armour: ['#ffd78a', '#8f4a1f'],
  cape: ['#c8343c', '#5a1030'],
};

/** The faceless mother of all ghosts. */
export const ghostMother: DemonLook = {
  ...flameLord,
  robe: ['#e0d8f8', '#8a7ac8', '#40307a'],
  hair: '#1f1838',
  shine: '#8a7ad8',
  skin: '#eef2ff',
  skinShade: '#9a9ad0',
  eyes: '#d0204a',
  glow: '#c89aff',
  hornColour: '#c8d0f0',
  build: { ...woman, breadth: 1.15, stance: calling },
  armour: undefined,
  cape: ['#5a4a9a', '#1f1848'],
  weapon: weapons.spear,
};

export const sandEmperor: DemonLook = {
  ...flameLord,
  robe: ['#fff0c0', '#d8a040', '#80501f'],
  sash: ['#3ac0b0', '#16605f'],
  hair: '#4a3020',
  shine: '#ffd08a',
  skin: '#d09a5a',
  skinShade: '#80502a',
  eyes: '#2ac09a',
  armour: ['#fff0a8', '#b8802a'],
  cape: ['#2a9a90', '#124850'],
  build: { ...broad, stance: shouldering },
  weapon: weapons.sabre,
};

export const fallenSpirit: DemonLook = {
  ...flameLord,
  robe: ['#f4f8ff', '#8fa4d0', '#3a4a80'],
  sash: ['#5fc0ff', '#2050a0'],
  hair: '#dfe8ff',
  shine: '#ffffff',
  skin: '#c8d4f0',
  skinShade: '#6a7ab0',
  eyes: '#3a9aff',
  glow: '#7fdcff',
  horns: 'none',
  armour: ['#ffffff', '#7a8cb8'],
  cape: ['#3a5ab8', '#16245a'],
  build: { ...broad, stance: barring },
};
