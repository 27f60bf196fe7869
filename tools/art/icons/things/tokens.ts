import type { IconPainter } from '../painters';
import { GOLD, INKY, JADE, RED } from './dyes';
import { cord, groove, jewel, solid, type Tones, thing } from './solid';

/** Symbols on the tokens, as SVG paths. */
const signs = {
  moon: 'M8 -18C-16 -16 -16 14 8 16C-3 8 -3 -10 8 -18',
  flower:
    'M0 -4C-10 -24 10 -24 0 -4C20 -14 24 4 0 -4C16 14 -2 22 0 -4C-2 22 -16 14 0 -4C-24 4 -20 -14 0 -4',
  dragon: 'M-12 -18C16 -22 14 -6 0 -3C-16 0 -14 16 12 14M-12 -18L-4 -24M12 14L18 8',
  sword: 'M13 -18L-7 9M-14 1L1 13M-7 9L-12 17',
  shield: 'M0 -20L15 -14L13 6L0 19L-13 6L-15 -14Z',
  duel: 'M-15 -18L12 13M15 -18L-12 13M-17 5L-5 17M17 5L5 17',
  demon:
    'M-17 -18C-16 -6 -8 -5 -5 -3M17 -18C16 -6 8 -5 5 -3M-11 3L-5 6M11 3L5 6M-10 15L-5 10L0 16L5 10L10 15',
  turn: 'M14 -5C9 -18 -9 -18 -14 -4M-14 5C-9 18 9 18 14 4M15 -17L14 -5L3 -7M-15 17L-14 5L-3 7',
  tiger: 'M-14 -16L14 -16M-10 -5L10 -5M-14 6L14 6M0 -16L0 18',
} as const;

/** A plate on a red cord, which is worn at the belt. */
export const token = (plate: Tones, sign: keyof typeof signs): IconPainter =>
  thing((context) => {
    context.rotate(0.12);
    cord(context, 'M-14 -36C-14 -58 14 -58 14 -36', 5, RED);
    solid(context, 'M-6 34L6 34L10 56L-10 56Z', RED);
    solid(context, 'M0 -44L28 -30L28 26L0 40L-28 26L-28 -30Z', GOLD);
    solid(context, 'M0 -34L20 -24L20 20L0 30L-20 20L-20 -24Z', plate);
    groove(context, signs[sign], '#fff8e0', 4.5);
  });

export const bambooFlute: IconPainter = thing((context) => {
  context.rotate(-0.7);
  cord(context, 'M44 10C52 24 40 30 46 42', 4, RED);
  solid(context, 'M38 38L54 38L52 56L40 56Z', RED);
  solid(context, 'M-56 -8L56 -8L56 9L-56 9Z', JADE);
  for (const x of [-30, 4, 38]) groove(context, `M${x} -8L${x} 9`, '#0f6a4a', 4);
  for (const x of [-44, -18, -6, 16, 27]) jewel(context, x, 0, 3.4, INKY);
});

/** A tassel for the hilt of a sword. */
export const swordTassel: IconPainter = thing((context) => {
  cord(context, 'M0 -34C-22 -58 22 -58 0 -34', 5, RED);
  jewel(context, 0, -20, 15, JADE);
  solid(context, 'M-10 -6L10 -6L12 6L-12 6Z', GOLD);
  solid(context, 'M-12 6L12 6L22 54L-22 54Z', RED);
  groove(context, 'M-6 12L-10 50M0 12L0 50M6 12L10 50', '#ffb0a0', 2.4);
});
