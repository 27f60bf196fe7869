/*
 * Builds painters for a gourd and several kinds of pill in colours the caller chooses. The
 * exported functions hand thing a callback that draws around the origin, and the three single
 * pills share one helper that adds their background. Shapes go down from back to front, so the
 * order of calls decides what hides what.
 */
import type { Context } from '../../common/canvas';
import type { IconPainter } from '../painters';
import { RED, WOOD } from './dyes';
import { cord, groove, jewel, pair, solid, type Tones, thing } from './solid';

/** A bottle gourd with a red ribbon, which contains wine or pills. */
export const gourd = (tones: Tones): IconPainter =>
  thing((context) => {
    context.rotate(0.18);
    solid(context, 'M-6 -50L6 -50L8 -36L-8 -36Z', WOOD);
    // The body begins at y -40 while the stopper reaches down to -36, so painting the body second
    // hides the joint.
    solid(
      context,
      'M0 -40C20 -40 22 -18 12 -8C40 0 40 46 0 46C-40 46 -40 0 -12 -8C-22 -18 -20 -40 0 -40Z',
      tones,
    );
    groove(context, 'M-20 16C-18 6 -12 2 -8 0', 'rgba(255,255,255,0.85)', 5);
    // The ribbon lies on the waist, where the body's curves meet at x -12 and 12, and runs to 14
    // on both sides to wrap it.
    cord(
      context,
      'M-14 -8C-6 -4 6 -4 14 -8M12 -7C26 -4 20 12 32 16M12 -7C20 4 14 12 20 24',
      4,
      RED,
    );
  });

/** Paints a shining pill on a symbol of its effect: a leaf, a flame, a wing. */
function pill(tones: Tones, ground: (context: Context) => void, glow?: string): IconPainter {
  // The ground comes first and the pill of radius 25 covers its middle, so a ground shows just
  // where it reaches further out.
  return thing((context) => {
    ground(context);
    jewel(context, 0, 0, 25, tones);
    groove(context, 'M-10 10C-2 18 12 14 14 2C14 -8 0 -10 0 0', 'rgba(255,255,255,0.75)', 4);
  }, glow);
}

export const leafPill = (tones: Tones, leaf: Tones): IconPainter =>
  pill(tones, (context) => {
    pair(context, (side) => {
      solid(side, 'M4 34C30 40 48 22 50 -4C30 -4 10 10 4 34Z', leaf);
      groove(side, 'M8 32C18 24 30 12 42 4', 'rgba(255,255,255,0.6)', 2);
    });
  });

/**
 * The middle tone of the fire is also the glow, so a new flame colour changes both.
 */
export const firePill = (tones: Tones, fire: Tones): IconPainter =>
  pill(
    tones,
    (context) => {
      solid(
        context,
        'M0 40C-34 40 -44 14 -36 -8C-32 -2 -28 0 -26 -2C-28 -20 -12 -30 -8 -54C8 -44 10 -34 10 -28C16 -30 20 -36 22 -42C36 -28 32 -18 32 -12C36 -12 38 -16 40 -20C48 10 36 40 0 40Z',
        fire,
      );
    },
    fire[1],
  );

export const wingPill = (tones: Tones, wing: Tones): IconPainter =>
  pill(
    tones,
    (context) => {
      pair(context, (side) => {
        solid(side, 'M4 26C36 30 54 4 56 -42C36 -34 14 -22 4 -8Z', wing);
        groove(
          side,
          'M16 18C32 12 44 -4 50 -24M14 6C28 0 38 -10 46 -24',
          'rgba(60,10,40,0.45)',
          2.4,
        );
      });
      // The tail straddles the axis, so it is painted once, outside pair. Its top, from y 18 to
      // 25, disappears behind the pill.
      solid(context, 'M-8 18L8 18L16 52L0 42L-16 52Z', wing);
    },
    wing[1],
  );

/** Three pills in a dish. */
export const dishOfPills = (tones: Tones, dish: Tones): IconPainter =>
  thing((context) => {
    for (const [x, y] of [
      [-19, -4],
      [19, -4],
      [0, -20],
    ] as const) {
      jewel(context, x, y, 18, tones);
    }
    // The dish follows the pills because its front must hide their undersides: the side pills
    // reach y 14, but the rim dips only to about 9.5.
    solid(
      context,
      'M-48 2C-20 12 20 12 48 2C44 30 24 38 14 38L14 46L-14 46L-14 38C-24 38 -44 30 -48 2Z',
      dish,
    );
    groove(context, 'M-34 16C-14 24 14 24 34 16', 'rgba(255,255,255,0.7)', 3);
  });
