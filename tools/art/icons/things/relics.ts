/*
 * Paints an axe, a mirror, a cauldron and a bell, each with fixed colours and its own glow.
 * Symmetrical parts are drawn through pair, which needs the path of one side only, and central
 * parts follow to cover the seams.
 */
import type { IconPainter } from '../painters';
import { BLUE, GOLD, INKY, ORANGE, PEARL, RED, STEEL, TEAL, VIOLET, WOOD } from './dyes';
import { cord, groove, jewel, pair, solid, thing } from './solid';

// Icons of divine weapons other than swords and zithers.

export const axe: IconPainter = thing((context) => {
  context.rotate(Math.PI / 5);
  // The drawing reaches from y -72 at the blades to 71 at the pommel. The scale brings that to
  // about -61 and 60, and it must be set before the first shape.
  context.scale(0.85, 0.85);
  cord(context, 'M0 -56L0 64', 8, WOOD);
  for (const y of [18, 30, 42]) groove(context, `M-5 ${y + 4}L5 ${y}`, '#ffe0a0', 3);
  pair(context, (side) => {
    solid(side, 'M4 -50C22 -50 34 -62 46 -72C58 -46 58 -14 46 8C34 -4 22 -12 4 -14Z', STEEL);
    // The bright edge shares the outer curve of the blade, from (46, -72) to (46, 8). Both paths
    // must change together, or the edge will come off the blade.
    solid(side, 'M46 -72C58 -46 58 -14 46 8C42 2 38 -2 36 -4C46 -22 46 -44 36 -62Z', PEARL);
    groove(side, 'M14 -42C26 -36 26 -28 14 -22', '#c8303a', 4);
  });
  solid(context, 'M-10 -56L10 -56L12 -10L-12 -10Z', GOLD);
  jewel(context, 0, -32, 9, RED);
  jewel(context, 0, 64, 7, GOLD);
}, '#ff9a6a');

export const mirror: IconPainter = thing((context) => {
  solid(context, 'M-26 54L-18 36L18 36L26 54Z', WOOD);
  pair(context, (side) => solid(side, 'M20 40C50 34 60 6 50 -26C44 -12 36 6 14 22Z', GOLD));
  jewel(context, 0, -10, 44, GOLD);
  // Both discs have the same centre, so radius 34 on 44 leaves a frame 10 wide.
  jewel(context, 0, -10, 34, ['#ffffff', '#8fe0ff', '#2a6ac8']);
  groove(context, 'M-18 4C-20 -14 -10 -28 6 -30', 'rgba(255,255,255,0.9)', 6);
  // The lower point of the crest ends at y -44, exactly where the glass begins.
  solid(context, 'M-12 -52L0 -66L12 -52L0 -44Z', VIOLET);
}, '#8fe0ff');

export const cauldron: IconPainter = thing((context) => {
  solid(context, 'M-6 -30C-24 -38 -14 -54 -2 -66C8 -56 22 -44 10 -30Z', ORANGE);
  pair(context, (side) => {
    cord(side, 'M26 -20C26 -46 46 -46 44 -16', 7, GOLD);
    solid(side, 'M16 30L32 26L34 56L22 56Z', GOLD);
  });
  // The bowl comes after the legs to hide their tops, and the rim after the handles to hide their
  // ends.
  solid(context, 'M-44 -14L44 -14C46 18 32 38 0 38C-32 38 -46 18 -44 -14Z', TEAL);
  solid(context, 'M-50 -24L50 -24L47 -10L-47 -10Z', GOLD);
  groove(
    context,
    'M-26 8C-18 -2 -6 4 -8 12C-10 18 -18 16 -16 10M26 8C18 -2 6 4 8 12C10 18 18 16 16 10',
    '#ffe08a',
    4,
  );
  jewel(context, 0, 24, 6, RED);
}, '#ffb04a');

export const bell: IconPainter = thing((context) => {
  cord(context, 'M-12 -44C-12 -66 12 -66 12 -44', 7, RED);
  solid(context, 'M-24 -44L24 -44C30 -14 34 10 44 38L-44 38C-34 10 -30 -14 -24 -44Z', GOLD);
  solid(context, 'M-46 34L46 34L46 46C20 40 -20 40 -46 46Z', VIOLET);
  groove(context, 'M-28 -22L28 -22M-33 4L33 4M0 -20L0 2M-14 -20L-15 2M14 -20L15 2', '#8a4a08', 3.4);
  jewel(context, 0, 20, 8, BLUE);
  // This bead covers the joint between the loop and the bell at y -44.
  jewel(context, 0, -46, 6, INKY);
}, '#ffd84a');
