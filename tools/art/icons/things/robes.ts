/*
 * Paints robes that differ in cut by tier name and in colour by dye. The exported function looks
 * up a drawing in the table and gives it the dye, whose glow goes to thing. The drawings put the
 * sleeves down before the skirt, and the belt after the cloth it holds together. Two helpers serve
 * several drawings: one for the skirt and one for the crossed collar.
 */
import type { Context } from '../../common/canvas';
import { fade } from '../../common/colours';
import type { IconPainter } from '../painters';
import { groove, jewel, pair, solid, thing } from './solid';
import { type Tier, type TierName, tiers } from './tiers';

const robes: Record<TierName, (context: Context, tier: Tier) => void> = {
  plain(context, { trim, cloth }) {
    pair(context, (side) => solid(side, 'M10 -36L24 -34L44 0L30 10L16 -8Z', cloth));
    skirt(context, 'M-22 -36L22 -36L22 4L28 44L-28 44L-22 4Z', cloth);
    collar(context, trim);
    solid(context, 'M-23 4L23 4L24 14L-24 14Z', trim);
    // No width is given, so groove falls back on its own default.
    groove(context, 'M0 14L0 44', fade('#2a1008', 0.7));
  },
  jade(context, { body, trim, cloth, gem }) {
    pair(context, (side) => {
      solid(side, 'M8 -38L24 -36L48 6L44 26L22 18L16 -8Z', body);
      // The cuff reuses the sleeve's corner (48, 6) and goes a little past its lower edge, so it
      // covers the end of the sleeve completely.
      solid(side, 'M48 6L44 28L22 20L23 13L41 18Z', trim);
    });
    skirt(context, 'M-20 -38L20 -38L19 2L30 46L-30 46L-19 2Z', body);
    solid(context, 'M-8 12L8 12L13 46L-13 46Z', trim);
    collar(context, trim);
    // The belt covers the top of the front panel, which starts one unit higher than the belt ends,
    // and the gem at y 8 serves as the buckle.
    solid(context, 'M-20 2L20 2L21 13L-21 13Z', cloth);
    jewel(context, 0, 8, 6, gem);
  },
  gold(context, { body, trim, cloth, gem }) {
    pair(context, (side) => solid(side, 'M12 -30L30 -26L40 6L26 14L16 0Z', cloth));
    skirt(context, 'M-20 0L20 0L32 46L-32 46Z', cloth);
    solid(context, 'M-22 -34L-10 -38L0 -28L10 -38L22 -34L20 8L0 16L-20 8Z', body);
    groove(context, 'M-16 -14C-8 -6 8 -6 16 -14M-15 0C-8 7 8 7 15 0', '#a05a10', 2.6);
    // The shoulder and hip plates are painted after the breastplate to overlap it, but before the
    // belt, which hides the upper edge of the hip plates.
    pair(context, (side) => {
      solid(side, 'M16 -42C32 -46 46 -34 46 -18L32 -12L16 -24Z', body);
      groove(side, 'M24 -36C34 -34 40 -26 41 -18', '#a05a10', 2.4);
      solid(side, 'M6 14L24 10L30 34L12 36Z', body);
    });
    solid(context, 'M-20 6L20 6L20 15L-20 15Z', trim);
    jewel(context, 0, 10, 7, gem);
  },
  star(context, { body, trim, cloth, gem }) {
    pair(context, (side) => solid(side, 'M14 -30L30 -20L48 26L26 32L16 4Z', cloth));
    // The hem is part of the outline: it goes up and down between y 40 and 48 to form points.
    skirt(context, 'M-18 -34L18 -34L18 4L36 40L14 48L0 40L-14 48L-36 40L-18 4Z', body);
    solid(context, 'M-6 8L6 8L12 40L0 46L-12 40Z', cloth);
    pair(context, (side) => {
      solid(side, 'M12 -38L26 -48L50 -40L44 -18L28 -12L14 -22Z', trim);
      solid(side, 'M20 -34L42 -34L36 -20L24 -20Z', body);
    });
    // The collar waits until the shoulders are done, and the gem at y -6 later covers the place
    // where its edges cross.
    collar(context, trim);
    solid(context, 'M-20 4L0 12L20 4L20 13L0 22L-20 13Z', trim);
    jewel(context, 0, -6, 8, gem);
    for (const [x, y] of [
      [-22, 32],
      [22, 32],
      [-36, 20],
      [36, 20],
    ] as const) {
      jewel(context, x, y, 2.4, gem);
    }
  },
  flame(context, { body, trim, cloth, gem }) {
    pair(context, (side) => {
      solid(
        side,
        'M12 -20C30 -20 34 -40 50 -48C52 -28 46 -22 50 -8C42 -8 42 4 46 14C34 12 30 20 16 8Z',
        body,
      );
      solid(side, 'M14 -12C28 -12 34 -24 42 -32C42 -18 36 -14 38 -4C30 -2 26 6 16 2Z', trim);
    });
    skirt(
      context,
      'M-18 -34L18 -34L18 6C22 20 36 22 32 46C24 38 20 40 14 50C8 42 -8 42 -14 50C-20 40 -24 38 -32 46C-36 22 -22 20 -18 6Z',
      cloth,
    );
    solid(context, 'M0 12C10 24 12 32 6 44C4 38 -4 38 -6 44C-12 32 -10 24 0 12Z', body);
    solid(context, 'M-20 -36L-8 -40L0 -26L8 -40L20 -36L18 4L0 14L-18 4Z', body);
    // The belt is bent like the lower edge of the chest piece, whose point is at (0, 14). It spans
    // y 10 to 20 in the middle and so hides that edge.
    solid(context, 'M-19 2L0 10L19 2L19 11L0 20L-19 11Z', trim);
    jewel(context, 0, -8, 8.5, gem);
  },
  // Halo, sleeves, skirt, chest, shoulders, belt and gem follow each other from back to front.
  divine(context, { body, trim, cloth, gem }) {
    context.lineWidth = 5;
    context.strokeStyle = trim[1];
    // A new path keeps earlier shapes out of the stroke. The circle spans y -50 to 14, and the
    // robe painted next covers its lower part, so it appears as a halo behind the shoulders.
    context.beginPath();
    context.arc(0, -18, 32, 0, 2 * Math.PI);
    context.stroke();
    pair(context, (side) => solid(side, 'M12 -30L30 -24L46 22L28 30L16 4Z', cloth));
    skirt(context, 'M-18 0L18 0L32 46L-32 46Z', cloth);
    solid(context, 'M-8 12L8 12L14 48L-14 48Z', body);
    solid(context, 'M-22 -36L-8 -38L0 -28L8 -38L22 -36L18 8L0 16L-18 8Z', body);
    pair(context, (side) => {
      solid(side, 'M14 -38C24 -52 40 -50 50 -54C50 -36 44 -20 24 -18Z', body);
      solid(side, 'M18 -34C28 -40 36 -40 44 -44C42 -32 36 -26 24 -24Z', trim);
    });
    solid(context, 'M-20 4L20 4L20 14L-20 14Z', trim);
    jewel(context, 0, -8, 8, gem);
  },
};

/** Paints a robe in the colours of its tier, or in those of another material. */
export const robe = (name: TierName, dye: Tier = tiers[name]): IconPainter =>
  thing((context) => robes[name](context, dye), dye.glow);

/**
 * The skirt is plain solid under another name, so it adds no folds. As a const it exists only once
 * this line has run, which suffices because the table's methods use it when they paint, not when
 * the table is built.
 */
const skirt = solid;

/** Paints the two edges of a robe that cross on the chest, with the white shirt between them. */
function collar(context: Context, tones: Tier['trim']): void {
  // The shirt goes first and shows in the gap between the two edges, down to its point at y -16.
  solid(context, 'M-9 -42L9 -42L12 -34L0 -16L-12 -34Z', ['#ffffff', '#f4ece0', '#b8a8a8']);
  solid(context, 'M9 -42L16 -39L2 2L-6 2Z', tones);
  // This edge comes last and so lies over the other where they cross near the waist. Swapping the
  // two lines would reverse the way the robe closes.
  solid(context, 'M-9 -42L-16 -39L2 2L9 0Z', tones);
}
