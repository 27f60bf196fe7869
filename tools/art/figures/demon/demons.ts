import { arms } from '../hero/arms';
import { type Build, man, weapons } from '../hero/Look';
import { club } from './club';
import type { DemonLook } from './DemonLook';

/** A robber of the mountains with a red face. */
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
/** Body of a demon boss: broad shoulders, large fists, a cape and a matching weapon. */
const broad = { ...man, breadth: 1.2, chest: 1.45, fists: 1.9, sleeve: 11 };

/** Pose of a demon that leans with both hands on the sword in front of its body. */
const leaning: Build['stance'] = {
  step: 0.35,
  rightHand: [-3, 19, 50],
  leftHand: [5, 18, 47],
  blade: [0, 0.12, -1],
};
/** Pose of a demon that is half turned away, with the blade held out towards enemies. */
const barring: Build['stance'] = {
  lean: 0.15,
  step: 0.7,
  rightHand: [-24, 14, 56],
  leftHand: [19, -10, 44],
  blade: [-0.85, 0.5, 0.2],
};

/** Returns the leader of the robbers, with armour, a cape and a two-handed sword. */
export const chiefOf = (look: DemonLook): DemonLook => ({
  ...look,
  horns: 'great',
  build: { ...broad, stance: leaning },
  weapon: weapons.greatsword,
  armour: ['#ffd78a', '#8f4a1f'],
  cape: ['#c8343c', '#5a1030'],
});

/** Pose of a demon that is bent by the weight of its head and club. */
const bent: Build['stance'] = {
  rise: -6,
  lean: 0.95,
  weight: -3,
  step: 0.6,
  rightHand: [-23, 8, 60],
  leftHand: [24, 14, 20],
  blade: [-0.5, -0.35, 0.8],
};

/** Scout of the robbers: small, strong and without armour. */
export const scout: DemonLook = {
  ...imp,
  robe: ['#e8b46a', '#a86a3a', '#5a3224'],
  sash: ['#f0e0b8', '#a88a5a'],
  skin: '#ff8a4a',
  skinShade: '#b8402a',
  hair: '#4a7a3a',
  shine: '#d8f07a',
  eyes: '#2a9a5a',
  horns: 'single',
  build: { ...man, breadth: 1.25, chest: 1.2, fists: 2.3, sleeve: 7, hem: 17, stance: bent },
  weapon: { length: 74, width: 1, drawn: club },
};

/** Oldest of the robbers: green, with a white mane, a violet cape and a sword of ice. */
export const veteran: DemonLook = {
  ...chiefOf(imp),
  robe: ['#b8a0e8', '#5a4a98', '#2a2050'],
  sash: ['#ffe6a0', '#c8902f'],
  skin: '#8fd86a',
  skinShade: '#3a8a4a',
  hair: '#f4f0ff',
  shine: '#ffffff',
  eyes: '#e0503a',
  armour: ['#e8f0ff', '#5a6a9a'],
  cape: ['#8a4ad8', '#2f1a70'],
  ...arms.iceSword,
};

/** Captain of the robbers: blue, with a broad hat and a long weapon. */
export const captain: DemonLook = {
  ...imp,
  robe: ['#8a7ad8', '#4a3a98', '#221a50'],
  inner: ['#ffe6b0', '#d8a45a'],
  sash: ['#ffd24a', '#b8741f'],
  trim: '#ffd76a',
  skin: '#6ab8f0',
  skinShade: '#2a5ab0',
  hair: '#f0f4ff',
  shine: '#ffffff',
  eyes: '#ffb01a',
  horns: 'none',
  hat: 'straw',
  build: { ...broad, stance: barring },
  ...arms.sabre,
  armour: ['#ffe08a', '#a8641f'],
};

/** Boss with red flames. */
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
  horns: 'great',
  hornColour: '#ffb93a',
  build: { ...broad, stance: leaning },
  weapon: weapons.greatsword,
  armour: ['#ffd78a', '#8f4a1f'],
  cape: ['#c8343c', '#5a1030'],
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
  wings: 'swords',
  armour: ['#ffffff', '#7a8cb8'],
  cape: ['#3a5ab8', '#16245a'],
  build: { ...broad, stance: barring },
};

export const swordDemon: DemonLook = {
  ...fallenSpirit,
  robe: ['#ff9a6a', '#a8262a', '#3f0e1c'],
  sash: ['#2a2038', '#0e0a18'],
  hair: '#1c1428',
  shine: '#ff7a5a',
  skin: '#b8a8b8',
  skinShade: '#5a4460',
  eyes: '#ff3a3a',
  glow: '#ff6a4a',
  horns: 'great',
  armour: ['#ffb04a', '#7a2a18'],
  cape: ['#3a2a50', '#100a1c'],
};
