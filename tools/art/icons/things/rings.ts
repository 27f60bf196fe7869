/*
 * Paints a finger ring for a tier name, with a setting that grows richer in shape from one drawing
 * to another. A table maps names to drawings, and the exported function tilts the context, runs
 * the chosen drawing and passes on the glow of the dye. The drawings call a shared helper for the
 * hoop first, then paint the setting over its top.
 */
import type { Context } from '../../common/canvas';
import type { IconPainter } from '../painters';
import { cord, groove, jewel, pair, solid, type Tones, thing } from './solid';
import { type Tier, type TierName, tiers } from './tiers';

const rings: Record<TierName, (context: Context, tier: Tier) => void> = {
  plain(context, { body, trim }) {
    band(context, 0, 28, 13, body);
    solid(context, 'M-14 -42L14 -42L16 -24L0 -16L-16 -24Z', trim);
    groove(context, 'M-7 -32L7 -32', '#4a2a10', 3);
  },
  jade(context, { body, trim, gem }) {
    // The centre moves down to y 10 to make room for a tall setting: with radius 27 the hoop's top
    // is at -17, and the gem reaches down to -16.
    band(context, 10, 27, 15, body);
    pair(context, (side) => solid(side, 'M2 -14C12 -12 24 -20 26 -34C14 -36 6 -30 2 -24Z', trim));
    jewel(context, 0, -28, 12, gem);
  },
  gold(context, { body, trim, gem }) {
    band(context, 12, 27, 12, body);
    solid(context, 'M-28 -40L28 -40L32 -18L18 -6L-18 -6L-32 -18Z', body);
    solid(context, 'M-18 -34L18 -34L20 -20L12 -12L-12 -12L-20 -20Z', trim);
    jewel(context, 0, -23, 9, gem);
  },
  star(context, { body, trim, gem }) {
    band(context, 14, 26, 10, trim);
    pair(context, (side) => solid(side, 'M4 -8L38 -22L26 -26L32 -46L6 -28Z', body));
    solid(context, 'M0 -56L15 -34L10 -8L-10 -8L-15 -34Z', gem);
    groove(context, 'M-14 -33L0 -28L14 -33M0 -28L0 -8', '#ffffff', 2.4);
  },
  flame(context, { body, trim, cloth, gem }) {
    // The hoop uses cloth here, so that it stands apart from the flames in body and the claws in
    // trim.
    band(context, 14, 26, 13, cloth);
    solid(
      context,
      'M-22 -4C-42 -14 -28 -30 -34 -46C-20 -42 -18 -34 -14 -34C-14 -44 -4 -50 2 -60C14 -48 16 -40 14 -34C20 -36 26 -42 34 -48C30 -30 42 -14 22 -4Z',
      body,
    );
    jewel(context, 0, -20, 12, gem);
    pair(context, (side) => solid(side, 'M8 -4C16 -4 22 -10 24 -18L30 2L18 8Z', trim));
  },
  divine(context, { body, trim, gem }) {
    band(context, 14, 26, 13, trim);
    pair(context, (side) => solid(side, 'M6 -6C26 -6 44 -22 48 -46C30 -44 14 -36 8 -26Z', body));
    solid(context, 'M0 -46L17 -30L13 -10L0 -2L-13 -10L-17 -30Z', trim);
    jewel(context, 0, -24, 11, gem);
  },
};

export const ring = (name: TierName, dye: Tier = tiers[name]): IconPainter =>
  thing((context) => {
    // The turn of about 13 degrees comes before the drawing, so hoop and setting lean as one
    // piece.
    context.rotate(0.22);
    rings[name](context, dye);
  }, dye.glow);

function band(context: Context, y: number, radius: number, width: number, tones: Tones): void {
  // One cubic curve bulges to three quarters of its control distance, so a factor of 1.33 brings
  // it out to nearly the radius. For radius 28 the controls are at 37.24 and the curve reaches
  // 27.93. The radius must be positive, because the path writes a minus sign before the value.
  const bow = radius * 1.33;
  const [top, foot] = [y - radius, y + radius];
  cord(
    context,
    `M0 ${top}C${bow} ${top} ${bow} ${foot} 0 ${foot}C-${bow} ${foot} -${bow} ${top} 0 ${top}Z`,
    width,
    tones,
  );
}
