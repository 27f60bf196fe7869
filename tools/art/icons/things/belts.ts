/*
 * Draws the belt icon of each tier from path strings centred on the origin. A tier's name selects
 * the drawing, while a separate set of tones colours it, so any shape can appear in another
 * material. Every drawing lays the strap first and builds the buckle and ornaments over it. Shapes
 * passed through pair are written for the right half only.
 */
import type { Context } from '../../common/canvas';
import type { IconPainter } from '../painters';
import { cord, groove, jewel, pair, solid, type Tones, thing } from './solid';
import { type Tier, type TierName, tiers } from './tiers';

const belts: Record<TierName, (context: Context, tier: Tier) => void> = {
  plain(context, { body, trim, cloth }) {
    strap(context, cloth);
    pair(context, (side) => jewel(side, 34, 0, 3.6, trim));
    solid(context, 'M-8 18L8 18L12 44L-4 46Z', cloth);
    // The frame is a closed line and not a filled shape, so the strap shows through it. The prong
    // below ends at x 16, across the frame's right side at 14.
    cord(context, 'M-14 -14L14 -14L14 18L-14 18Z', 6, body);
    cord(context, 'M0 2L16 2', 4, body);
  },
  jade(context, { body, trim, cloth, gem }) {
    strap(context, cloth);
    pair(context, (side) => solid(side, 'M2 14C8 22 6 34 16 46L26 40C20 32 16 22 12 12Z', cloth));
    pair(context, (side) => solid(side, 'M24 -10L42 -16L42 6L24 14Z', body));
    // Three jewels on one centre make a rimmed disc: sizes 20 and 15 leave a rim 5 wide, and the
    // gem of 6 sits in the middle.
    jewel(context, 0, 4, 20, trim);
    jewel(context, 0, 4, 15, body);
    jewel(context, 0, 4, 6, gem);
  },
  gold(context, { body, trim, gem }) {
    // This strap takes the trim's tones, so the cloth of a dye has no effect on this belt.
    strap(context, trim);
    pair(context, (side) => {
      solid(side, 'M20 -12L30 -16L30 12L20 18Z', body);
      solid(side, 'M36 -18L46 -22L46 4L36 10Z', body);
    });
    solid(context, 'M-20 -18L20 -18L26 4L14 28L-14 28L-26 4Z', body);
    // The engraving has a fixed brown that does not follow the dye.
    groove(context, 'M-14 -10L14 -10M-10 20L10 20', '#a05a10', 3);
    jewel(context, 0, 5, 10, gem);
  },
  star(context, { body, trim, cloth, gem }) {
    strap(context, cloth);
    pair(context, (side) => solid(side, 'M10 10L20 26L14 48L4 30Z', body));
    pair(context, (side) => solid(side, 'M18 -4L36 -26L50 -20L44 8L24 16Z', body));
    solid(context, 'M0 -30L9 -7L32 4L9 14L0 36L-9 14L-32 4L-9 -7Z', trim);
    jewel(context, 0, 4, 10, gem);
    pair(context, (side) => jewel(side, 38, -6, 4, gem));
  },
  flame(context, { body, trim, cloth, gem }) {
    strap(context, cloth);
    pair(context, (side) =>
      solid(
        side,
        'M12 18C36 24 36 4 52 -12C40 -12 38 -4 34 -6C36 -18 28 -24 28 -36C14 -28 10 -14 8 -4Z',
        body,
      ),
    );
    // The buckle is painted over the inner ends of the side flames; the eyes, mouth and gem must
    // follow it to stay visible.
    solid(context, 'M-22 -12L-16 -30L-6 -18L6 -18L16 -30L22 -12L20 14L0 38L-20 14Z', trim);
    pair(context, (side) => solid(side, 'M4 4L15 -4L13 7Z', gem));
    solid(context, 'M-9 16L9 16L0 28Z', cloth);
    jewel(context, 0, -9, 5, gem);
  },
  divine(context, { body, trim, cloth, gem }) {
    strap(context, cloth);
    solid(context, 'M-10 18L10 18L16 50L0 42L-16 50Z', cloth);
    pair(context, (side) => {
      solid(side, 'M8 16C30 16 46 0 52 -30C34 -26 16 -18 8 -6Z', body);
      solid(side, 'M8 18C24 18 36 8 42 -8C28 -6 16 0 8 6Z', trim);
    });
    solid(context, 'M0 -22L19 -6L14 20L0 30L-14 20L-19 -6Z', trim);
    jewel(context, 0, 3, 11, gem);
  },
};

/**
 * The dye defaults to the tier's own colours. Its glow is used too, so a dyed belt glows like its
 * material and not like its shape.
 */
export const belt = (name: TierName, dye: Tier = tiers[name]): IconPainter =>
  thing((context) => belts[name](context, dye), dye.glow);

/** Paints the strap of a belt, seen from the front, with its ends behind the waist. */
function strap(context: Context, tones: Tones): void {
  // The strap spans x -50 to 50. The grooves stop at 46, short of both ends, and their translucent
  // white lets the strap's tones show.
  solid(context, 'M-50 -22C-30 -8 30 -8 50 -22L50 2C30 20 -30 20 -50 2Z', tones);
  groove(
    context,
    'M-46 -14C-28 -1 28 -1 46 -14M-46 -1C-28 12 28 12 46 -1',
    'rgba(255,255,255,0.35)',
    1.8,
  );
}
