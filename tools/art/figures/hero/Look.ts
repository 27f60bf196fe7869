import type { DrawnWeapon } from './DrawnWeapon';
import type { Pose } from './pose';

/** Colours and equipment of a hero. */
export interface Look {
  robe: [light: string, base: string, deep: string];
  inner: [light: string, deep: string];
  sash: [light: string, deep: string];
  trim: string;
  gem: string;
  hair: string;
  /** Colour of the reflection on the hair. */
  shine: string;
  eyes: string;
  boots: string;
  skin: string;
  /** Colour of the light around the weapon and the flying sword. */
  glow: string;

  // Equipment that combines with every robe. Without a hat, the hero wears a crown or flowers.
  hat?: Hat;
  weapon?: Weapon;
  /** Colours of the plates on the shoulders. */
  armour?: [light: string, deep: string];
  cape?: [light: string, deep: string];
  back?: 'halo' | 'wings';
}

/**
 * Hats: a farmer's straw hat, an official's hat with two wings, a bridegroom's hat, a crown with a golden phoenix, a
 * golden bird with open wings, a pointed hood, and a dragon's horns. With the phoenix, men wear two long feathers.
 */
export type Hat = 'straw' | 'official' | 'groom' | 'phoenix' | 'bird' | 'hood' | 'horns';

export interface Weapon {
  length: number;
  /** Width of the blade; 1 is that of a sword. */
  width: number;
  /** Share of the weapon's length that is a wooden shaft. */
  shaft?: number;
  /**
   * Outline of one side of the blade from the guard to the tip, in shares of length and width. By default the blade is
   * straight and pointed.
   */
  edge?: readonly (readonly [along: number, across: number])[];
  /** Sideways offset of a curved blade's tip, as a share of the weapon's length. */
  bend?: number;
  /** Drawing that replaces a plain blade. */
  drawn?: DrawnWeapon;
  /** Whether the weapon points up while its owner stands and walks. */
  upright?: boolean;
}

export const weapons = {
  sword: { length: 58, width: 1 },
  greatsword: { length: 70, width: 2.3 },
  sabre: {
    length: 58,
    width: 1.7,
    bend: 0.24,
    edge: [
      [0, 0.7],
      [0.3, 0.9],
      [0.6, 1.2],
      [0.8, 1.2],
      [1, 0],
    ],
  },
} satisfies Record<string, Weapon>;

/** Measures of a body, which differ between men, women and demons */
export interface Build {
  /** Width of the body below the neck; 1 is that of a hero. */
  breadth: number;
  /** Factor by which the chest is wider than that of a hero. */
  chest?: number;
  /** Size of the hands; 1 is that of a hero. */
  fists?: number;
  hem: number;
  sleeve: number;
  backHair: number;
  sideLock: number;
  eyeWidth: number;
  eyeHeight: number;
  female: boolean;
  /** Values in which this body's standing pose differs from the usual one */
  stance?: Partial<Pose>;
}

export const man: Build = {
  breadth: 1,
  hem: 21,
  sleeve: 9.5,
  backHair: 40,
  sideLock: 13,
  eyeWidth: 4.4,
  eyeHeight: 5.6,
  female: false,
};

export const woman: Build = {
  breadth: 1,
  hem: 22,
  sleeve: 10.5,
  backHair: 50,
  sideLock: 22,
  eyeWidth: 4.9,
  eyeHeight: 6.6,
  female: true,
};

export const azure: Look = {
  robe: ['#8fc0ff', '#3f78d8', '#27449c'],
  inner: ['#fffaf0', '#d9dcef'],
  sash: ['#e8584f', '#9c2740'],
  trim: '#f6cf6b',
  gem: '#7fe9d4',
  hair: '#2c2746',
  shine: '#8fa7ff',
  eyes: '#4a7fe8',
  boots: '#2f2a52',
  skin: '#ffdcc0',
  glow: '#6fd8ff',
};

export const rose: Look = {
  robe: ['#ffd3e2', '#f287ae', '#b8487f'],
  inner: ['#ffffff', '#ffe3ec'],
  sash: ['#5fd0c0', '#23857f'],
  trim: '#ffe08a',
  gem: '#6fe3ff',
  hair: '#4b2a3e',
  shine: '#ffb0a0',
  eyes: '#a0509a',
  boots: '#a8497e',
  skin: '#ffdcc0',
  glow: '#ff9ad8',
};
