/*
 * Builds the icons for robe and weapon looks, and the drawings of the same weapons for use outside
 * an icon. A weapon is a `Drawing` that stands upright around the origin; `aslant` turns it into a
 * tilted icon, while `heldWeapons` exposes it unturned. The three swords come from the blade
 * helpers instead and share one palette per sword between both forms. `lookWeapons` and
 * `heldWeapons` list the weapons in the same order.
 */
import type { IconPainter } from '../painters';
import { blade, uprightBlade } from './blades';
import {
  BLUE,
  GOLD,
  GREEN,
  INKY,
  JADE,
  ORANGE,
  PEARL,
  PINK,
  RED,
  STEEL,
  TEAL,
  VIOLET,
  WOOD,
} from './dyes';
import { robe } from './robes';
import { cord, type Drawing, groove, jewel, pair, solid, thing } from './solid';
import type { Tier } from './tiers';

/** Icons of the items that unlock a robe, in the colours of this robe. */
export const lookRobes: readonly IconPainter[] = [
  robe('flame', { body: RED, trim: GOLD, cloth: ['#ffc8a0', '#d8502a', '#7a1418'], gem: ORANGE }),
  robe('jade', { body: GREEN, trim: PEARL, cloth: WOOD, gem: JADE }),
  robe('gold', { body: INKY, trim: STEEL, cloth: ['#8a94e0', '#3a44a0', '#171b4a'], gem: RED }),
  robe('jade', { body: PEARL, trim: GOLD, cloth: VIOLET, gem: PINK }),
  robe('gold', { body: GOLD, trim: RED, cloth: ['#fff0b0', '#f0a030', '#a85010'], gem: BLUE }),
  robe('plain', { body: INKY, trim: STEEL, cloth: INKY, gem: RED }),
  robe('star', {
    body: ['#ffffff', '#a8e4ff', '#3f78b8'],
    trim: PEARL,
    cloth: ['#e8f8ff', '#7ab8e8', '#2a5a98'],
    gem: BLUE,
  }),
  robe('flame', { body: TEAL, trim: GOLD, cloth: BLUE, gem: GREEN }),
  robe('star', { body: VIOLET, trim: GOLD, cloth: INKY, gem: PINK }),
];

const spear: Drawing = (context) => {
  cord(context, 'M0 -20L0 68', 6, GREEN);
  solid(context, 'M0 -72L11 -48L8 -26L-8 -26L-11 -48Z', STEEL);
  pair(context, (side) => solid(side, 'M4 -28C16 -30 22 -38 20 -48C30 -34 22 -18 4 -16Z', JADE));
  pair(context, (side) => solid(side, 'M2 -16C14 -10 14 2 10 10C8 2 4 0 0 -2Z', RED));
};

const sabre: Drawing = (context) => {
  cord(context, 'M-2 28L-6 54', 8, INKY);
  solid(context, 'M-8 24C-16 -10 -2 -50 34 -64C24 -40 26 -6 10 24Z', VIOLET);
  // A lighter shape from the same foot leaves part of the violet blade showing as its edge. The
  // guard that follows covers the foot of both shapes at y 24 and the top of the grip.
  solid(context, 'M-8 24C-14 -8 0 -44 24 -58C6 -36 0 -8 0 24Z', ['#ffffff', '#d8b0ff', '#9a60e0']);
  solid(context, 'M-22 20L22 20L18 32L-18 32Z', GOLD);
  jewel(context, -6, 58, 6.5, GOLD);
};

const fan: Drawing = (context) => {
  solid(context, 'M0 26C-40 16 -54 -26 -30 -50C-16 -60 16 -60 30 -50C54 -26 40 16 0 26Z', GREEN);
  groove(context, 'M0 22L0 -50M0 16L-24 -42M0 16L24 -42M0 20L-38 -18M0 20L38 -18', '#e8ffb0', 3);
  cord(context, 'M0 22L0 56', 9, GOLD);
  // Covers the area where the ribs run together above the handle.
  jewel(context, 0, 24, 8, RED);
};

/** A staff with four rings on each side and one at the top. */
const staff: Drawing = (context) => {
  cord(context, 'M0 0L0 68', 6, WOOD);
  cord(context, 'M0 -62C36 -62 36 -8 0 -8C-36 -8 -36 -62 0 -62Z', 7, GOLD);
  jewel(context, 0, -35, 12, PINK);
  pair(context, (side) => {
    // Centres of the rings on the right side only; `pair` adds the other four.
    for (const [x, y] of [
      [20, -60],
      [31, -45],
      [32, -27],
      [21, -11],
    ] as const) {
      cord(side, ringAt(x, y), 3.2, STEEL);
    }
  });
  cord(context, ringAt(0, -70), 3.6, STEEL);
  // Covers the joint between the hoop, which ends at y -8, and the shaft, which starts at y 0.
  solid(context, 'M-9 -8L9 -8L6 6L-6 6Z', GOLD);
};

/**
 * Returns a closed path around (x, y), 7 units high to each side. The control offset of 9 yields a
 * half width of 6.75, so it looks round. `staff` may stand above this constant because it reads it
 * only when it paints.
 */
const ringAt = (x: number, y: number): string =>
  `M${x} ${y - 7}C${x + 9} ${y - 7} ${x + 9} ${y + 7} ${x} ${y + 7}C${x - 9} ${y + 7} ${x - 9} ${y - 7} ${x} ${y - 7}Z`;

const flute: Drawing = (context) => {
  solid(context, 'M-7 -62L7 -62L7 58L-7 58Z', JADE);
  for (const y of [-30, -14, 2, 18]) jewel(context, 0, y, 3.6, INKY);
  for (const y of [-54, -42, 38]) solid(context, `M-9 ${y}L9 ${y}L9 ${y + 7}L-9 ${y + 7}Z`, GOLD);
  cord(context, 'M6 42C24 46 14 62 26 70', 4, RED);
};

const halberd: Drawing = (context) => {
  cord(context, 'M0 -24L0 68', 6, RED);
  solid(context, 'M0 -74L10 -50L7 -24L-7 -24L-10 -50Z', STEEL);
  pair(context, (side) =>
    solid(
      side,
      'M6 -34L18 -34C18 -48 26 -54 34 -58C40 -38 38 -16 28 -2C26 -12 20 -18 6 -20Z',
      GOLD,
    ),
  );
  // Hides the point at y -24 where the blade meets the shaft.
  jewel(context, 0, -28, 7, RED);
};

/**
 * Used for both the icon and the held sword, so a change of colour here reaches both.
 */
const flameSword: Tier = { body: ORANGE, trim: RED, cloth: INKY, gem: GOLD, glow: '#ff9a4a' };
const iceSword: Tier = {
  body: ['#ffffff', '#8fe0ff', '#2a70c0'],
  trim: PEARL,
  cloth: BLUE,
  gem: BLUE,
  glow: '#8fe0ff',
};
const sunSword: Tier = { body: GOLD, trim: ORANGE, cloth: RED, gem: RED, glow: '#ffd040' };

/**
 * Wraps an upright drawing as an icon and turns it clockwise, by 45 degrees unless told otherwise.
 * Passing undefined as the turn keeps this default while still setting a glow, as the sabre does;
 * the fan leans by only 0.35, about 20 degrees.
 */
const aslant = (draw: Drawing, turn = Math.PI / 4, glow?: string): IconPainter =>
  thing((context) => {
    context.rotate(turn);
    draw(context);
  }, glow);

/** Icons of the items that unlock a weapon's skin. */
export const lookWeapons: readonly IconPainter[] = [
  blade('gold', flameSword),
  aslant(spear),
  aslant(sabre, undefined, '#b87aff'),
  blade('star', iceSword),
  aslant(fan, 0.35),
  aslant(staff),
  aslant(flute),
  aslant(halberd),
  blade('divine', sunSword),
];

/** Drawings of the weapons that these items unlock, upright as heroes hold them */
export const heldWeapons = {
  flameSword: uprightBlade('gold', flameSword),
  spear,
  sabre,
  iceSword: uprightBlade('star', iceSword),
  fan,
  staff,
  flute,
  halberd,
  sunSword: uprightBlade('divine', sunSword),
} satisfies Record<string, Drawing>;
