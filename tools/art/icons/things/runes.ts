import type { Context } from '../../common/canvas';
import type { IconPainter, Rarity } from '../painters';
import { GOLD, GREEN, IRON, RED, STEEL, VIOLET, WOOD } from './dyes';
import { cord, groove, jewel, pair, solid, type Tones, thing } from './solid';

interface RuneStone {
  outline: string;
  stone: Tones;
  /** Engraved symbol, and the colour of its light. */
  sign: string;
  light: string;
}

/** Stones of the five kinds of runes. Shape and colour show into which rune slot of the hero a stone fits. */
const stones = {
  guard: {
    outline: 'M-22 -40L22 -40L42 -8L34 28L0 44L-34 28L-42 -8Z',
    stone: ['#ffe4a8', '#b8803c', '#5a3414'],
    sign: 'M0 -24L20 -14L16 10L0 26L-16 10L-20 -14ZM0 -24L0 26M-18 -2L18 -2',
    light: '#fff0a0',
  },
  attack: {
    outline: 'M0 -50L32 -16L22 30L0 48L-22 30L-32 -16Z',
    stone: ['#ffb8a0', '#c4303a', '#520c1c'],
    sign: 'M0 -32L0 30M-14 10L14 10M-7 -20L0 -32L7 -20',
    light: '#ffd870',
  },
  bolt: {
    outline: 'M-12 -48L38 -34L24 -6L40 8L10 48L-38 34L-24 6L-40 -8Z',
    stone: ['#e4c8ff', '#7a44d8', '#2c1470'],
    sign: 'M10 -30L-12 2L12 0L-8 30',
    light: '#ffffa0',
  },
  wind: {
    outline: 'M0 -44C58 -44 58 44 0 44C-58 44 -58 -44 0 -44Z',
    stone: ['#d8fffa', '#2aa8b4', '#0f4464'],
    sign: 'M-26 8C-16 -26 24 -24 24 2C24 20 -6 20 -6 4C-6 -6 8 -8 10 2M-18 20C-8 28 10 28 20 20',
    light: '#e8ffff',
  },
  life: {
    outline:
      'M0 -50C18 -28 44 -20 40 8C36 36 12 36 0 48C-12 36 -36 36 -40 8C-44 -20 -18 -28 0 -50Z',
    stone: ['#dcffb8', '#4aa84a', '#124a30'],
    sign: 'M0 28L0 -4C0 -20 10 -26 22 -26C22 -12 12 -4 0 -4M0 10C-16 10 -22 0 -22 -10C-8 -10 0 -4 0 10',
    light: '#ffffb0',
  },
} satisfies Record<string, RuneStone>;

export type RuneSign = keyof typeof stones;

const rims: Record<Rarity, Tones> = {
  1: STEEL,
  2: WOOD,
  3: STEEL,
  4: VIOLET,
  5: GOLD,
  6: GOLD,
  7: GOLD,
};

/** Size of a rune as a share of the icon, by rarity. Runes of all other rarities fill the icon. */
const shares: Partial<Record<Rarity, number>> = { 1: 0.72, 2: 0.8, 3: 0.9 };

/**
 * Paints a rune. The frame around the stone shows its rarity: none for a plain pebble, then wood with a cord, iron with
 * claws, and fins; horns from rarity 5 on, a crown from 6 on, and rays for 7.
 */
export function rune(sign: RuneSign, rarity: Rarity): IconPainter {
  const { outline, stone, sign: lines, light } = stones[sign];
  return thing(
    (context) => {
      if (rarity === 7) rays(context);
      if (rarity === 4)
        pair(context, (side) => solid(side, 'M30 -30L64 -10L46 0L64 22L30 34Z', VIOLET));
      if (rarity >= 5) {
        const horn = rarity === 5 ? ORANGE_HORN : RED;
        pair(context, (side) => {
          solid(side, 'M26 -22L56 -46L50 -8L36 10Z', horn);
          solid(side, 'M24 18L50 14L36 42L14 40Z', horn);
        });
      }
      if (rarity > 1) {
        context.save();
        context.scale(1.2, 1.2);
        solid(context, outline, rims[rarity]);
        context.restore();
      }
      solid(context, outline, rarity === 1 ? PEBBLE : stone);
      groove(context, lines, '#1d1230', 10);
      groove(context, lines, rarity === 1 ? stone[0] : light, 5.4);
      if (rarity === 1) return;
      groove(context, lines, '#ffffff', 2);
      if (rarity === 2) tie(context);
      if (rarity === 3) claws(context);
      if (rarity < 4) return;
      const gem = rarity === 4 ? GREEN : RED;
      if (rarity >= 6) solid(context, 'M-24 -46L-30 -74L-12 -62L0 -82L12 -62L30 -74L24 -46Z', GOLD);
      jewel(context, 0, -52, rarity >= 6 ? 8 : 6, gem);
      jewel(context, 0, 52, 6, gem);
    },
    rarity >= 6 ? '#ffb04a' : undefined,
    shares[rarity],
  );
}

/** Paints a cord around the stone with two loose ends. */
function tie(context: Context): void {
  cord(context, 'M-30 -40C-10 -30 10 -30 30 -40', 9, CORD);
  cord(context, 'M0 -34L-16 -60M0 -34L16 -60', 7, CORD);
}

function claws(context: Context): void {
  for (const turn of [0.25, 0.75, 1.25, 1.75]) {
    context.save();
    context.rotate(turn * Math.PI);
    solid(context, 'M-11 -62L11 -62L5 -34L-5 -34Z', IRON);
    context.restore();
  }
}

function rays(context: Context): void {
  for (let index = 0; index < 12; index++) {
    context.save();
    context.rotate((index * Math.PI) / 6);
    solid(context, 'M-12 -44L0 -79L12 -44Z', GOLD);
    context.restore();
  }
}

const PEBBLE: Tones = ['#c8c4bc', '#86827e', '#46424a'];
const CORD: Tones = ['#ffb0a0', '#d0402e', '#6a1414'];
const ORANGE_HORN: Tones = ['#fff6c8', '#f0a030', '#8a4a10'];
