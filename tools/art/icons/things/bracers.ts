/*
 * Draws bracers as upright tapering cuffs, narrow at the hand, which the exported function then
 * tilts and shrinks slightly for the icon. Most paths describe the whole symmetrical outline; side
 * ornaments go through pair and are written for the right half only. Ornaments that stick out come
 * before the plate that hides their roots, and gems come last. The dye may belong to another tier
 * than the shape.
 */
import type { Context } from '../../common/canvas';
import type { IconPainter } from '../painters';
import { cord, groove, jewel, pair, solid, thing } from './solid';
import { type Tier, type TierName, tiers } from './tiers';

/** Bracers by tier. They are drawn upright, with the hand's end at the top. */
const guards: Record<TierName, (context: Context, tier: Tier) => void> = {
  plain(context, { body, trim, cloth }) {
    solid(context, 'M-18 -40L18 -40L26 40L-26 40Z', cloth);
    for (const y of [-24, 0, 24]) {
      // The bands widen with the cuff: half is 18.6, 21 and 23.4 for the three heights. This keeps
      // their ends half a unit inside the cloth, whose edge at y -29 is 19.1.
      const half = 21 + y * 0.1;
      // The minus signs are part of the text, so half must stay positive; a negative value would
      // give two signs in a row and break the path.
      solid(
        context,
        `M-${half} ${y - 5}L${half} ${y - 5}L${half + 1} ${y + 5}L-${half + 1} ${y + 5}Z`,
        trim,
      );
      jewel(context, 0, y, 4.6, body);
    }
  },
  jade(context, { body, trim, cloth, gem }) {
    solid(context, 'M-20 -36L20 -36L26 36L-26 36Z', cloth);
    solid(context, 'M0 -44C16 -34 20 -10 16 22L0 42L-16 22C-20 -10 -16 -34 0 -44Z', body);
    groove(context, 'M0 -30C8 -22 -8 -12 0 -4C8 4 -8 14 0 22', '#0f6a4a', 2.6);
    solid(context, 'M-22 -42L22 -42L23 -32L-23 -32Z', trim);
    solid(context, 'M-27 30L27 30L28 40L-28 40Z', trim);
    jewel(context, 0, -37, 5, gem);
  },
  gold(context, { body, trim, cloth, gem }) {
    solid(context, 'M-18 -40L18 -40L28 42L-28 42Z', cloth);
    // The plates are listed from the elbow to the hand, so each is painted over the one below. The
    // middle one reaches down to y 14 at its centre, while the lowest starts at 0.
    for (const [y, half] of [
      [18, 29],
      [-6, 26],
      [-30, 23],
    ] as const) {
      solid(
        context,
        `M-${half} ${y - 12}L0 ${y - 18}L${half} ${y - 12}L${half + 3} ${y + 10}L0 ${y + 20}L-${half + 3} ${y + 10}Z`,
        body,
      );
    }
    // The central ridge covers the points of the three plates and carries the gem.
    solid(context, 'M-7 -40L7 -40L9 30L0 40L-9 30Z', trim);
    jewel(context, 0, -8, 8, gem);
  },
  star(context, { body, trim, cloth, gem }) {
    solid(context, 'M-17 -38L17 -38L26 40L-26 40Z', cloth);
    // The spikes start at x 10 and 12, inside the plate painted next, so only their outer parts
    // show.
    pair(context, (side) => {
      solid(side, 'M10 -26L42 -48L30 -14L24 -4Z', trim);
      solid(side, 'M12 2L44 -14L32 16L26 24Z', trim);
    });
    solid(context, 'M0 -50L18 -30L24 16L0 46L-24 16L-18 -30Z', body);
    solid(context, 'M0 -34L9 -20L12 10L0 28L-12 10L-9 -20Z', cloth);
    jewel(context, 0, -4, 9, gem);
  },
  flame(context, { body, trim, cloth, gem }) {
    solid(context, 'M-17 -30L17 -30L26 42L-26 42Z', cloth);
    // The side flames share the plate's tones and come first, so the plate hides where they start.
    pair(context, (side) =>
      solid(side, 'M8 30C34 30 20 6 44 -6C30 -8 34 -26 40 -44C22 -36 22 -24 8 -20Z', body),
    );
    solid(
      context,
      'M0 -54C10 -38 22 -30 18 -8C18 8 26 18 18 40L-18 40C-26 18 -18 8 -18 -8C-22 -30 -10 -38 0 -54Z',
      body,
    );
    solid(context, 'M0 -36C6 -24 12 -18 10 -4L0 4L-10 -4C-12 -18 -6 -24 0 -36Z', trim);
    solid(context, 'M-26 24L26 24L28 40L-28 40Z', trim);
    jewel(context, 0, 10, 8.5, gem);
  },
  divine(context, { body, trim, cloth, gem }) {
    pair(context, (side) => {
      solid(side, 'M12 8C34 4 44 -18 46 -44C30 -38 16 -30 10 -18Z', trim);
      solid(side, 'M14 26C32 22 40 6 42 -12C28 -8 18 -2 12 8Z', body);
    });
    solid(context, 'M-16 -44L16 -44L25 42L-25 42Z', body);
    solid(context, 'M-8 -30L8 -30L12 28L-12 28Z', cloth);
    solid(context, 'M-18 -48L18 -48L19 -36L-19 -36Z', trim);
    solid(context, 'M-25 30L25 30L27 43L-27 43Z', trim);
    jewel(context, 0, -2, 9, gem);
  },
};

export const bracers = (name: TierName, dye: Tier = tiers[name]): IconPainter =>
  thing((context) => {
    // About 29 degrees clockwise, which moves the hand's end towards the upper right.
    context.rotate(0.5);
    context.scale(0.94, 0.94);
    guards[name](context, dye);
    // The loose cord hangs only on the plain shape, whatever the dye. It is drawn in the tilted
    // frame and starts at x 26, just beside the cuff's edge.
    if (name === 'plain') cord(context, 'M26 20C40 16 40 30 32 34', 4, dye.trim);
  }, dye.glow);
