/*
 * Draws one shoe per tier in side view. A side view has no symmetry, so the paths give the full
 * outline and do not use pair. Each drawing works from back to front: wings or flames behind the
 * heel, then the shoe, then cuff, sole and gem, whose overlaps hide the edges beneath. The tier's
 * name picks the shape and the dye supplies tones and glow.
 */
import type { Context } from '../../common/canvas';
import type { IconPainter } from '../painters';
import { cord, groove, jewel, solid, thing } from './solid';
import { type Tier, type TierName, tiers } from './tiers';

/** Shoes by tier, with the toes to the right. */
const shoes: Record<TierName, (context: Context, tier: Tier) => void> = {
  // Only cloth and trim are used here, so the body tones of a dye do not show on this shoe.
  plain(context, { trim, cloth }) {
    solid(context, 'M-24 -22L8 -22L10 8C22 12 38 14 42 30L-26 30Z', cloth);
    solid(context, 'M-28 28L44 28L44 38L-28 38Z', trim);
    solid(context, 'M-27 -30L11 -30L11 -18L-27 -18Z', trim);
    // Both laces are subpaths of a single string, so they share width and tones.
    cord(context, 'M-24 2L10 -4M-24 14L12 8', 3.4, trim);
  },
  jade(context, { body, trim, gem }) {
    solid(
      context,
      'M-26 -14L4 -14C6 6 22 12 34 12C42 12 46 4 44 -8C56 6 52 32 34 32L-28 32Z',
      body,
    );
    // The sole starts at y 28, above the shoe's lower edge at 32, and so covers that edge.
    solid(context, 'M-30 28L40 28C38 38 30 40 22 40L-30 40Z', trim);
    solid(context, 'M-30 -24C-20 -18 -8 -18 8 -24L8 -8C-6 -4 -18 -4 -30 -8Z', trim);
    groove(
      context,
      'M-18 18C-12 8 -4 10 -4 16C-4 20 -10 20 -10 16M6 20C10 14 16 16 16 20',
      '#ffffff',
      2.8,
    );
    // The gem sits on the tip of the curled toe, a point of the shoe's path. Move both together.
    jewel(context, 44, -8, 5, gem);
  },
  gold(context, { body, trim, cloth, gem }) {
    solid(context, 'M-24 -44L10 -44L8 6L-24 10Z', cloth);
    solid(context, 'M-26 -2L10 -8C26 4 44 8 46 32L-28 32Z', body);
    groove(context, 'M12 0L6 30M24 8L20 30', '#a05a10', 2.6);
    // The shin plate overlaps both the cloth shaft and the foot, so it has to come after them; the
    // cuff then covers its top.
    solid(context, 'M-18 -42L6 -46L14 -30L8 -2L-8 2L-18 -8Z', body);
    solid(context, 'M-28 -48L12 -48L12 -38L-28 -38Z', trim);
    solid(context, 'M-30 30L48 30L46 41L-30 41Z', trim);
    jewel(context, -3, -20, 7, gem);
  },
  star(context, { body, trim, cloth, gem }) {
    // The wing reaches in to x -14, while the shoe's back edge lies between -20 and -26. Painting
    // the shoe afterwards hides the root.
    solid(context, 'M-14 -8L-50 -34L-44 -14L-52 -10L-40 2L-46 8L-16 14Z', trim);
    solid(context, 'M-20 -46L14 -40L10 6C26 8 44 16 52 32L-26 32Z', body);
    solid(context, 'M-22 -50L0 -36L18 -50L14 -26L0 -18L-20 -28Z', trim);
    solid(context, 'M10 12C26 12 40 18 52 32L22 32Z', cloth);
    solid(context, 'M-28 30L54 30L40 41L-28 41Z', trim);
    jewel(context, -4, 4, 8, gem);
  },
  flame(context, { body, trim, cloth, gem }) {
    solid(
      context,
      'M-10 24C-34 26 -30 8 -50 4C-42 -2 -44 -14 -52 -26C-34 -24 -34 -14 -26 -14C-28 -26 -26 -38 -36 -50C-14 -46 -8 -28 -8 -10Z',
      trim,
    );
    solid(context, 'M-20 -44L14 -44L12 2C30 4 48 8 50 34L-24 34Z', cloth);
    // These flames rise to y -54, above the shaft's top at -44, and form its ragged upper edge in
    // place of a cuff.
    solid(
      context,
      'M-22 -34C-10 -28 -14 -48 -4 -54C0 -42 10 -44 16 -52C18 -36 16 -24 12 -14L-18 -10Z',
      body,
    );
    solid(context, 'M6 8C28 6 50 8 52 34L26 34C28 24 18 24 6 26Z', body);
    solid(context, 'M-28 31L54 31L50 42L-28 42Z', trim);
    jewel(context, -4, -22, 7.5, gem);
  },
  divine(context, { body, trim, cloth, gem }) {
    // Two feathers lie behind the shaft, the larger one first, so that the smaller remains visible
    // in the other tones.
    solid(context, 'M-12 18C-36 16 -48 -6 -50 -40C-36 -34 -20 -22 -12 -8Z', trim);
    solid(context, 'M-12 22C-30 24 -42 12 -46 -8C-32 -8 -20 0 -12 8Z', body);
    solid(context, 'M-18 -46L14 -46L12 4C28 6 46 12 50 34L-22 34Z', body);
    solid(context, 'M-10 -36L6 -36L4 -2L-8 0Z', cloth);
    solid(context, 'M-22 -50L18 -50L18 -38L-22 -38Z', trim);
    solid(context, 'M-26 31L52 31L48 42L-26 42Z', trim);
    solid(context, 'M24 10C36 12 46 18 50 32L32 32Z', trim);
    jewel(context, -2, 12, 8, gem);
  },
};

/**
 * Unlike swords and bracers, shoes are passed on without turning or scaling, so the coordinates
 * above show the final posture.
 */
export const boots = (name: TierName, dye: Tier = tiers[name]): IconPainter =>
  thing((context) => shoes[name](context, dye), dye.glow);
