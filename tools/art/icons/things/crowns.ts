/*
 * Draws a crown for each tier, seen from the front and centred on the origin. Pins, tassels and
 * halos come first so that the crown seems to stand before them, followed by the main body, the
 * band and the gems. Side parts go through pair and are written for the right half only. The
 * exported function combines a tier's shape with the tones and glow of any dye.
 */
import type { Context } from '../../common/canvas';
import type { IconPainter } from '../painters';
import { cord, groove, jewel, pair, solid, thing } from './solid';
import { type Tier, type TierName, tiers } from './tiers';

/** Crowns by tier, for a knot of hair that is held by a pin. */
const crowns: Record<TierName, (context: Context, tier: Tier) => void> = {
  plain(context, { body, trim, cloth }) {
    // The pin runs the full width behind the crown, which hides its middle, so it seems to pass
    // through. The jewel at (46, -12) caps its right end.
    cord(context, 'M-44 4L44 -12', 6, trim);
    jewel(context, 46, -12, 6, trim);
    solid(context, 'M-28 26L-34 -12L-15 2L0 -30L15 2L34 -12L28 26C10 34 -10 34 -28 26Z', body);
    groove(context, 'M-24 14C-8 22 8 22 24 14', '#3a4a68', 2.6);
    jewel(context, 0, 4, 6, cloth);
  },
  jade(context, { body, trim, gem }) {
    // The tassels hang from y 16, behind the band that later covers y 16 to 30, so their upper
    // ends are hidden.
    pair(context, (side) => cord(side, 'M26 16C42 22 32 34 40 46', 3.6, trim));
    cord(context, 'M-48 10L48 10', 6, trim);
    solid(context, 'M0 -46C10 -34 26 -34 32 -20L28 26L-28 26L-32 -20C-26 -34 -10 -34 0 -46Z', body);
    groove(context, 'M-18 -12C-12 -24 -2 -18 -6 -10M18 -12C12 -24 2 -18 6 -10', '#e8fff0', 3);
    solid(context, 'M-32 16L32 16L30 30L-30 30Z', trim);
    jewel(context, 0, 2, 8, gem);
    jewel(context, 48, 10, 5, gem);
  },
  gold(context, { body, trim, gem }) {
    solid(context, 'M-36 24L-46 -22L-22 -4L0 -46L22 -4L46 -22L36 24Z', body);
    solid(context, 'M0 -30L10 -4L0 14L-10 -4Z', trim);
    solid(context, 'M-38 16C-16 24 16 24 38 16L36 34C14 42 -14 42 -36 34Z', trim);
    // The gems sit on the three points of the crown; the outer ones lie 2 units above the tips at
    // y -22.
    for (const [x, y] of [
      [-46, -24],
      [0, -46],
      [46, -24],
    ] as const) {
      jewel(context, x, y, 6, gem);
    }
    // The band sags in the middle, so the stud at x = 0, which counts as false, goes to y 30 and
    // the outer two to 28.
    for (const x of [-22, 0, 22]) jewel(context, x, x ? 28 : 30, 4.5, body);
  },
  star(context, { body, trim, cloth, gem }) {
    pair(context, (side) => {
      solid(side, 'M20 20L52 -30L30 -18L22 -42L10 -10Z', trim);
      solid(side, 'M8 18L36 -6L26 -8L18 -24L4 -4Z', body);
    });
    // The central spike follows the side rays and hides their inner ends; the cloth band then
    // covers its foot.
    solid(context, 'M0 -54L14 -16L10 24L-10 24L-14 -16Z', body);
    solid(context, 'M-40 12L0 22L40 12L34 32L0 42L-34 32Z', cloth);
    // A groove takes a single colour and not a set of tones, so this one uses the middle tone of
    // the trim.
    groove(context, 'M-34 20L0 30L34 20', trim[1], 3);
    jewel(context, 0, -8, 9, gem);
    pair(context, (side) => jewel(side, 48, -28, 4, gem));
  },
  flame(context, { body, trim, cloth, gem }) {
    solid(
      context,
      'M-36 26C-56 4 -40 -12 -46 -34C-30 -28 -28 -16 -24 -14C-26 -32 -12 -40 -4 -58C14 -42 22 -32 20 -14C28 -20 34 -28 46 -36C40 -12 54 4 36 26Z',
      body,
    );
    // The inner flame lies within the outer one, and the band covers the lower edges of both.
    solid(context, 'M-20 22C-28 6 -14 -4 0 -34C12 -6 28 6 20 22Z', trim);
    solid(context, 'M-42 14C-16 26 16 26 42 14L38 34C14 46 -14 46 -38 34Z', cloth);
    solid(context, 'M-14 20L0 14L14 20L12 36L0 44L-12 36Z', trim);
    jewel(context, 0, 4, 9, gem);
    jewel(context, 0, 29, 5.5, body);
  },
  divine(context, { body, trim, cloth, gem }) {
    // The halo is only a ring, so it is stroked directly on the context. It spans y -48 to 20, and
    // the crown painted afterwards covers its lower part.
    context.strokeStyle = trim[1];
    context.lineWidth = 4.5;
    context.beginPath();
    context.arc(0, -14, 34, 0, 2 * Math.PI);
    context.stroke();
    pair(context, (side) => {
      solid(side, 'M22 20C42 14 50 -10 52 -34C38 -30 24 -20 18 -4Z', body);
    });
    solid(context, 'M-34 24L-32 -14L-16 0L0 -40L16 0L32 -14L34 24Z', trim);
    solid(context, 'M0 -26L9 0L0 16L-9 0Z', cloth);
    // The band is the same path as in the gold crown, here in the body's tones because the points
    // above it use the trim.
    solid(context, 'M-38 16C-16 24 16 24 38 16L36 34C14 42 -14 42 -36 34Z', body);
    jewel(context, 0, 28, 7, gem);
    pair(context, (side) => jewel(side, 22, 26, 4, gem));
  },
};

/**
 * Only the shape depends on the name once a dye is given; tones and glow both come from the dye.
 */
export const crown = (name: TierName, dye: Tier = tiers[name]): IconPainter =>
  thing((context) => crowns[name](context, dye), dye.glow);
