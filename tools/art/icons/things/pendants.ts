/*
 * Paints a pendant whose shape depends on the name of a tier and whose colours depend on a dye.
 * The table holds one drawing for each tier name, and the exported function picks the drawing and
 * passes it the dye and its glow. The drawings start with the cord, so the body painted later
 * hides its ends.
 */
import type { Context } from '../../common/canvas';
import type { IconPainter } from '../painters';
import { cord, groove, jewel, pair, solid, thing } from './solid';
import { type Tier, type TierName, tiers } from './tiers';

/**
 * The Record type requires an entry for every TierName, so a new tier fails to compile until it
 * has a drawing here.
 */
const pendants: Record<TierName, (context: Context, tier: Tier) => void> = {
  plain(context, { body, trim, cloth }) {
    cord(context, 'M-3 6C-50 -26 -30 -48 0 -48C30 -48 50 -26 3 6', 4, cloth);
    solid(context, 'M-14 4L14 4L18 30L0 48L-18 30Z', trim);
    groove(context, 'M0 14L0 36M-9 22L9 22', '#4a2a10', 3);
    jewel(context, 0, 2, 6, body);
  },
  jade(context, { body, trim, cloth, gem }) {
    cord(context, 'M-3 -6C-44 -22 -30 -50 0 -50C30 -50 44 -22 3 -6', 4, cloth);
    cord(context, 'M-6 34L-8 50M0 36L0 52M6 34L8 50', 3, cloth);
    // This closed path is drawn as a thick cord, not as a solid, so the middle stays open. The
    // path reaches x 19.5 (three quarters of 26), and a width of 14 leaves a hole about 25 across.
    cord(context, 'M0 -4C26 -4 26 34 0 34C-26 34 -26 -4 0 -4Z', 14, body);
    jewel(context, 0, -10, 6, trim);
    jewel(context, 0, 38, 5, gem);
  },
  gold(context, { body, trim, gem }) {
    cord(context, 'M-24 2C-52 -26 -30 -50 0 -50C30 -50 52 -26 24 2', 6, body);
    for (const x of [-18, 0, 18]) cord(context, `M${x} 30L${x} 42`, 3, body);
    // The gems have a loop of their own after the links. A gem spans y 41 to 51 and so covers the
    // end of its link at 42.
    for (const x of [-18, 0, 18]) jewel(context, x, 46, 5, gem);
    solid(
      context,
      'M0 4C8 -8 20 -10 32 -2C36 16 24 34 0 34C-24 34 -36 16 -32 -2C-20 -10 -8 -8 0 4Z',
      body,
    );
    solid(
      context,
      'M0 10C8 2 16 0 24 4C24 16 16 26 0 26C-16 26 -24 16 -24 4C-16 0 -8 2 0 10Z',
      trim,
    );
    groove(context, 'M-9 14L9 14M0 9L0 22', '#ffe08a', 3.4);
  },
  star(context, { body, trim, gem }) {
    cord(context, 'M0 -10C-50 -16 -40 -48 -20 -50M0 -10C50 -16 40 -48 20 -50', 4, trim);
    // The beads follow the curve of the cord above, so a change to that path means moving them
    // too.
    for (const [x, y] of [
      [-34, -28],
      [34, -28],
      [-20, -14],
      [20, -14],
    ] as const) {
      jewel(context, x, y, 5, body);
    }
    solid(context, 'M0 -22L10 2L36 12L10 22L0 52L-10 22L-36 12L-10 2Z', trim);
    solid(context, 'M0 -8L8 6L22 12L8 18L0 36L-8 18L-22 12L-8 6Z', body);
    jewel(context, 0, 12, 8, gem);
  },
  flame(context, { body, trim, cloth, gem }) {
    cord(context, 'M0 -4C-56 -14 -40 -50 -16 -52M0 -4C56 -14 40 -50 16 -52', 5, trim);
    pair(context, (side) =>
      solid(
        side,
        'M4 36C34 38 32 14 50 -2C34 -4 30 4 26 2C28 -8 22 -14 24 -22C8 -16 4 -4 2 10Z',
        body,
      ),
    );
    solid(
      context,
      'M0 -20C12 -4 24 6 20 26C18 42 8 44 0 52C-8 44 -18 42 -20 26C-24 6 -12 -4 0 -20Z',
      trim,
    );
    // Here cloth colours the inner flame and trim the cord, unlike in the plain pendant, where
    // cloth is the cord.
    solid(context, 'M0 -6C8 6 14 14 12 26C10 36 -10 36 -12 26C-14 14 -8 6 0 -6Z', cloth);
    jewel(context, 0, 20, 9, gem);
  },
  divine(context, { body, trim, cloth, gem }) {
    cord(context, 'M0 -6C-54 -14 -40 -50 -14 -52M0 -6C54 -14 40 -50 14 -52', 5, trim);
    pair(context, (side) => solid(side, 'M6 28C30 30 46 10 50 -14C32 -14 14 -4 6 8Z', body));
    solid(context, 'M0 -14L20 8L14 36L0 50L-14 36L-20 8Z', trim);
    solid(context, 'M0 -2L12 12L8 32L0 40L-8 32L-12 12Z', cloth);
    jewel(context, 0, 17, 8, gem);
  },
};

/**
 * Name and dye are independent: a caller can keep the shape of one tier and colour it with another
 * dye, and the glow then follows the dye.
 */
export const pendant = (name: TierName, dye: Tier = tiers[name]): IconPainter =>
  thing((context) => pendants[name](context, dye), dye.glow);
