/*
 * Paints books, scrolls, tokens and other things of paper or wood. Only the book takes colours
 * from its caller; the others are painters with a fixed look. The drawings are layered: what
 * should seem to be behind or inside something is painted before the shape that covers it.
 * Repeated parts come from small loops that put a position into a path string.
 */
import type { IconPainter } from '../painters';
import { GOLD, INKY, JADE, PAPER, PEARL, PINK, RED, STEEL, VIOLET, WOOD } from './dyes';
import { cord, groove, jewel, pair, solid, type Tones, thing } from './solid';

/** A book bound with thread, with its title on a strip. */
export const book = (cover: Tones, seal: Tones): IconPainter =>
  thing((context) => {
    // This shear keeps the origin in place and maps (x, y) to (x + 0.06y, y - 0.12x). The cover
    // corner (30, -48) lands near (27, -52) and (-36, -48) near (-39, -44), so the right side
    // rises. It must come before the painting, as it does not affect shapes already drawn.
    context.transform(1, -0.12, 0.06, 1, 0, 0);
    // The pages are the cover's rectangle moved 8 right and 8 down, so a strip of paper stays
    // visible at the right and at the foot once the cover is on top.
    solid(context, 'M-28 -40L38 -40L38 48L-28 48Z', PAPER);
    groove(context, 'M34 -34L34 44M30 -34L30 44', '#b08a50', 1.6);
    solid(context, 'M-36 -48L30 -48L30 40L-36 40Z', cover);
    groove(context, 'M-26 -48L-26 40M-36 -30L-26 -30M-36 -4L-26 -4M-36 22L-26 22', '#fff0c8', 2.6);
    solid(context, 'M2 -40L20 -40L20 8L2 8Z', PAPER);
    groove(context, 'M11 -34L11 -26M7 -20L15 -20M11 -14L11 -4', '#3a2030', 3);
    jewel(context, 6, 25, 8, seal);
  });

/** A scroll tied with a red ribbon. */
export const scroll: IconPainter = thing((context) => {
  context.rotate(-0.6);
  solid(context, 'M-50 -8L-42 -8L-42 8L-50 8Z', WOOD);
  solid(context, 'M42 -8L50 -8L50 8L42 8Z', WOOD);
  solid(context, 'M-42 -17L42 -17L42 17L-42 17Z', PAPER);
  groove(context, 'M-34 9L34 9', '#b08a50', 2);
  // The ribbon stands out two units beyond the roll, 19 against 17, so that it seems to go round
  // it.
  solid(context, 'M-12 -19L12 -19L12 19L-12 19Z', RED);
  solid(context, 'M0 12L16 36L4 34L-2 44L-10 14Z', RED);
  jewel(context, 0, 0, 8, GOLD);
});

/** An open edict with a seal. */
export const edict: IconPainter = thing((context) => {
  solid(context, 'M-32 -34L32 -34L32 34L-32 34Z', ['#fff8c8', '#ffd84a', '#d08a1a']);
  // The left column stops at y 6 because the seal starts at y 10 just beside it. Lengthening that
  // column would make it run along the seal.
  groove(context, 'M18 -22L18 16M6 -22L6 20M-6 -22L-6 6', '#7a2a10', 4);
  solid(context, 'M-26 10L-8 10L-8 28L-26 28Z', RED);
  // The rollers are 14 high and overlap the sheet: they cover y -47 to -33 and 31 to 45, while the
  // sheet ends at -34 and 34. They are painted after it to hide its edges.
  for (const y of [-40, 38]) {
    solid(context, `M-42 ${y - 7}L42 ${y - 7}L42 ${y + 7}L-42 ${y + 7}Z`, RED);
    jewel(context, -45, y, 7, GOLD);
    jewel(context, 45, y, 7, GOLD);
  }
});

/** A page with glowing symbols. */
export const runePage: IconPainter = thing((context) => {
  context.rotate(0.12);
  solid(context, 'M-32 -46C-10 -40 10 -52 32 -46L34 44C14 38 -10 50 -34 44Z', [
    '#ffffff',
    '#e0c8ff',
    '#8a64d8',
  ]);
  for (const y of [-26, -8, 10]) groove(context, `M-18 ${y}L-4 ${y}M4 ${y}L18 ${y}`, '#6a30c8', 5);
  jewel(context, 0, 30, 7, VIOLET);
}, '#c9a2f0');

/** A jade figure on a golden lotus. */
export const statue: IconPainter = thing((context) => {
  // The halo has to come first, since its disc spans y -50 to 18 and would cover the head and most
  // of the body.
  jewel(context, 0, -16, 34, ['#fffbe0', '#ffe08a', '#d89a2a']);
  solid(context, 'M-12 -10L12 -10L22 14L40 24L34 36L-34 36L-40 24L-22 14Z', JADE);
  jewel(context, 0, -24, 13, JADE);
  jewel(context, 0, -40, 5, JADE);
  groove(context, 'M-14 22L0 14L14 22', '#0f6a4a', 3);
  pair(context, (side) => solid(side, 'M0 50C20 52 42 48 46 32C30 30 10 34 0 50Z', GOLD));
  solid(context, 'M-14 36L14 36L0 52Z', GOLD);
});

/** A bamboo tube with lots. */
export const lots: IconPainter = thing((context) => {
  // With as const each row keeps its own type per position. Otherwise numbers and tones would
  // merge into one union, and tones would not fit the call to solid.
  for (const [x, top, tones] of [
    [-16, -40, PAPER],
    [14, -44, PAPER],
    [-2, -56, RED],
  ] as const) {
    // A stick narrows by one unit on each side towards y 0. The red one runs from x -7 to 3 at y
    // -56 and from -6 to 2 at its foot, which the tube, starting at y -14, hides.
    solid(context, `M${x - 5} ${top}L${x + 5} ${top}L${x + 4} 0L${x - 4} 0Z`, tones);
  }
  solid(context, 'M-28 -14L28 -14L24 48L-24 48Z', WOOD);
  solid(context, 'M-30 -18L30 -18L29 -6L-29 -6Z', GOLD);
  solid(context, 'M-12 4L12 4L12 34L-12 34Z', RED);
  groove(context, 'M-5 12L5 12M0 12L0 27M-5 26L5 26', '#ffe08a', 3);
});

/** A wet brush. */
export const brush: IconPainter = thing((context) => {
  context.rotate(0.7);
  cord(context, 'M0 -54L0 14', 9, WOOD);
  solid(context, 'M-8 8L8 8L9 20L-9 20Z', GOLD);
  solid(context, 'M-9 20L9 20C14 36 4 44 0 60C-4 44 -14 36 -9 20Z', PEARL);
  // The ink repeats the tip of the bristles at (0, 60) but starts at y 36, so pale hair remains
  // above it. Move both tips together.
  solid(context, 'M-7 36L8 36C6 44 2 50 0 60C-3 50 -6 44 -7 36Z', INKY);
  jewel(context, 0, -54, 6, RED);
});

export const luckyCard: IconPainter = thing((context) => {
  context.rotate(-0.14);
  solid(context, 'M-44 -30L44 -30L44 30L-44 30Z', ['#ffd0b0', '#f04a4a', '#9a1430']);
  solid(context, 'M-36 -8L36 -8L36 22L-36 22Z', STEEL);
  solid(context, 'M-28 -2L10 -4L4 6L14 12L-30 16Z', GOLD);
  // The coins sit 18 apart at y -19, the middle of the strip between the card's top at -30 and the
  // panel's at -8.
  for (const x of [-28, -10, 8, 26]) jewel(context, x, -19, 4.5, GOLD);
});

/** A wooden token on a cord. */
export const sectToken: IconPainter = thing((context) => {
  cord(context, 'M0 -40C-14 -58 14 -58 0 -40M0 40L0 58M-8 40L-11 54M8 40L11 54', 4, RED);
  solid(context, 'M-24 -32L0 -44L24 -32L28 28L0 42L-28 28Z', WOOD);
  solid(context, 'M-16 -24L0 -32L16 -24L19 22L0 32L-19 22Z', GOLD);
  groove(context, 'M-9 -12L9 -12M0 -18L0 18M-10 4L10 4M-7 18L7 18', '#7a2a10', 4.4);
});

/** Two swords behind a shield, for points of the arena. */
export const honour: IconPainter = thing((context) => {
  pair(context, (side) => {
    // Saving and restoring keeps the turn of about 43 degrees to one sword. The tip (0, -62) moves
    // to about (42, -45), and the mirrored call gives the crossing blade.
    side.save();
    side.rotate(0.75);
    solid(side, 'M0 -62L6 -52L6 40L-6 40L-6 -52Z', STEEL);
    solid(side, 'M-14 30L14 30L14 37L-14 37Z', GOLD);
    solid(side, 'M-4 37L4 37L4 54L-4 54Z', RED);
    side.restore();
  });
  // The shield comes after both swords to hide the place where they cross. The smaller red shield
  // then leaves a golden border.
  solid(
    context,
    'M0 -34C12 -24 22 -24 32 -24C34 8 22 28 0 40C-22 28 -34 8 -32 -24C-22 -24 -12 -24 0 -34Z',
    GOLD,
  );
  solid(
    context,
    'M0 -22C8 -16 14 -15 22 -15C22 8 14 20 0 28C-14 20 -22 8 -22 -15C-14 -15 -8 -16 0 -22Z',
    RED,
  );
  jewel(context, 0, 2, 8, PINK);
});
