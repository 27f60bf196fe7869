import type { Tones } from './solid';

/** Colours and materials of a tier of equipment. */
export interface Tier {
  /** Material of blades and plates. */
  body: Tones;
  /** Material of rims, buckles and guards. */
  trim: Tones;
  /** Material of cloth, leather and grips. */
  cloth: Tones;
  gem: Tones;
  glow?: string;
}

const STEEL: Tones = ['#ffffff', '#b4c6dc', '#52688f'];
const GOLD: Tones = ['#fffbd8', '#ffc93f', '#b0640f'];

export const tiers = {
  /** Equipment of steel and leather. */
  plain: {
    body: STEEL,
    trim: ['#f0d8b0', '#b08850', '#5f3d1c'],
    cloth: ['#e0a870', '#9a5a30', '#4a2414'],
    gem: ['#ffd0a0', '#d06a30', '#6a2410'],
  },
  /** Equipment of jade and silver. */
  jade: {
    body: ['#f0fff4', '#5fdca4', '#12785a'],
    trim: ['#ffffff', '#d4e2ec', '#7088a4'],
    cloth: ['#c8fff0', '#2a9c8c', '#0f4a50'],
    gem: ['#f4ffd0', '#9ae04a', '#2f7a1a'],
  },
  /** Equipment of gold and red lacquer. */
  gold: {
    body: GOLD,
    trim: ['#ffd8c0', '#e04a34', '#7a1420'],
    cloth: ['#ff9a80', '#c42c34', '#5f0f22'],
    gem: ['#ffe0e0', '#ff3a4a', '#8a0a24'],
  },
  /** Equipment of crystal, in the colours of the night sky. */
  star: {
    body: ['#fbf0ff', '#a070f8', '#3f1f98'],
    trim: ['#ffffff', '#a8ecff', '#3a7ac8'],
    cloth: ['#a8a0ff', '#4a3cb8', '#1f1660'],
    gem: ['#ffffff', '#5fe8ff', '#1670c8'],
    glow: '#a888ff',
  },
  /** Equipment of solid fire. */
  flame: {
    body: ['#fff6b0', '#ff7a24', '#b01418'],
    trim: ['#fffde0', '#ffd84a', '#c8781a'],
    cloth: ['#d8505a', '#701830', '#2c0a1e'],
    gem: ['#ffffff', '#ffe86a', '#ff7a10'],
    glow: '#ff8a20',
  },
  /** Equipment of the gods: white gold and sky blue. */
  divine: {
    body: ['#ffffff', '#fff0c8', '#d8a048'],
    trim: ['#fffbd8', '#ffcf48', '#b86a10'],
    cloth: ['#d0f0ff', '#4a9cf0', '#1c3f98'],
    gem: ['#ffffff', '#6ac8ff', '#1a58d0'],
    glow: '#ffe88a',
  },
} satisfies Record<string, Tier>;

export type TierName = keyof typeof tiers;
