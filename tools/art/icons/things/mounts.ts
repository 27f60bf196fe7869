/*
 * Paints mounts and the things that go with them, such as saddles, a sword box, a flute and a
 * lotus. Most icons are finished painters with fixed colours, while saddles come from a function
 * that is called once for each entry of the table at the end. Every painter stacks its shapes from
 * back to front in one coordinate system centred on the origin, and a rotation at the start turns
 * all that follows.
 */
import type { IconPainter } from '../painters';
import { BLUE, GOLD, GREEN, INKY, JADE, PEARL, PINK, RED, WOOD } from './dyes';
import { cord, groove, jewel, pair, solid, type Tones, thing } from './solid';

/** A saddle on its cloth. */
export const saddle = (seat: Tones, cloth: Tones, rim: Tones = GOLD): IconPainter =>
  thing((context) => {
    // The cloth lies underneath, so the seat covers its upper part and leaves the hem with its
    // groove in view.
    solid(context, 'M-40 -8L40 -8L48 40L16 46L0 30L-16 46L-48 40Z', cloth);
    // Grooves take a single colour, hence the middle tone of the rim, while the jewel below takes
    // the whole set.
    groove(context, 'M-38 34L-16 38L0 20L16 38L38 34', rim[1], 4);
    solid(
      context,
      'M-44 -36C-30 -40 -26 -18 0 -16C22 -18 26 -44 46 -42C46 -16 34 6 0 8C-34 6 -48 -12 -44 -36Z',
      seat,
    );
    groove(context, 'M-34 -20C-20 -4 20 -4 36 -24', rim[1], 4);
    jewel(context, 0, 0, 7, rim);
  });

/** A box with swords, which unlocks the flying sword. */
export const swordBox: IconPainter = thing((context) => {
  context.rotate(0.5);
  for (const x of [-12, 0, 12]) {
    // Zero counts as false, so the hilt at x 0 is blue and those at -12 and 12 are red. For x -12
    // the hilt spans -15 to -9 and its guard -19 to -5.
    solid(context, `M${x - 3} -30L${x + 3} -30L${x + 3} -50L${x - 3} -50Z`, x ? RED : BLUE);
    solid(context, `M${x - 7} -34L${x + 7} -34L${x + 7} -28L${x - 7} -28Z`, GOLD);
  }
  // The box is painted over the swords. Its own top is at y -26, and the gold lid edge starts at
  // -28, exactly where the guards end, so no gap shows.
  solid(context, 'M-22 -26L22 -26L18 50L-18 50Z', ['#a8b4e8', '#4a58a8', '#1c2260']);
  solid(context, 'M-24 -28L24 -28L23 -16L-23 -16Z', GOLD);
  solid(context, 'M-20 22L20 22L19 32L-19 32Z', GOLD);
  jewel(context, 0, 2, 9, JADE);
});

export const cloudJade: IconPainter = thing((context) => {
  cord(context, 'M0 -40C-16 -56 16 -56 0 -40M0 30L0 52M-8 30L-10 48M8 30L10 48', 4, PINK);
  solid(
    context,
    'M-20 30C-48 32 -52 4 -34 -2C-38 -24 -14 -32 -4 -20C4 -40 36 -36 32 -10C54 -6 50 30 22 30Z',
    ['#ffffff', '#e8c8ff', '#8a64d8'],
  );
  groove(
    context,
    'M-20 14C-28 0 -8 -6 -6 6C-6 12 -14 12 -14 6M6 14C2 -4 24 -8 24 6C24 14 14 14 14 6',
    '#ff8ac8',
    4,
  );
});

export const featherFlute: IconPainter = thing((context) => {
  context.rotate(-0.7);
  // The feather goes down before the flute, whose tube from y -2 to 13 then hides the root of the
  // feather.
  solid(context, 'M10 6C30 -16 46 -16 56 -34C62 -8 46 20 16 22Z', PEARL);
  groove(context, 'M16 16C32 8 46 -8 54 -24', '#8a84a8', 2.4);
  solid(context, 'M-54 -2L54 -2L54 13L-54 13Z', JADE);
  for (const x of [-30, -14, 2, 18]) jewel(context, x, 5, 3.6, INKY);
  // The end bands run from y -4 to 15, two units past the tube on both edges, so they look wrapped
  // around it.
  for (const x of [-46, 40])
    solid(context, `M${x - 4} -4L${x + 4} -4L${x + 4} 15L${x - 4} 15Z`, GOLD);
});

export const redLotus: IconPainter = thing((context) => {
  const petal: Tones = ['#fff0f4', '#ff5a84', '#a01848'];
  // Leaf, outer petal and inner petal all grow from the point (0, 30) and are painted in that
  // order, so the inner ones overlap the outer ones. The middle petal spans the axis and follows
  // on its own.
  pair(context, (side) => {
    solid(side, 'M0 30C30 34 50 18 54 -4C32 -4 10 6 0 30Z', GREEN);
    solid(side, 'M0 30C26 28 42 8 42 -20C22 -16 4 4 0 30Z', petal);
    solid(side, 'M0 30C16 20 26 -6 20 -34C8 -26 -4 4 0 30Z', petal);
  });
  solid(context, 'M0 32C-16 14 -16 -20 0 -44C16 -20 16 14 0 32Z', petal);
  jewel(context, 0, 18, 8, GOLD);
}, '#ff7aa0');

export const wineGourd: IconPainter = thing((context) => {
  context.rotate(-0.25);
  solid(context, 'M-6 -52L6 -52L8 -38L-8 -38Z', RED);
  solid(
    context,
    'M0 -42C18 -42 22 -20 12 -10C42 -2 42 46 0 46C-42 46 -42 -2 -12 -10C-22 -20 -18 -42 0 -42Z',
    ['#fff0b0', '#f0a030', '#8a4410'],
  );
  solid(context, 'M0 4L20 20L0 36L-20 20Z', RED);
  groove(context, 'M-7 15L7 15M0 15L0 27M-7 26L7 26', '#ffe8a0', 3.4);
  cord(context, 'M-14 -9C-4 -5 4 -5 14 -9', 5, RED);
});

/**
 * Entries without a third argument, pet and fox, get the golden rim by default.
 */
export const saddles = {
  pet: saddle(WOOD, BLUE),
  tiger: saddle(['#fff0c8', '#f09a30', '#8a4008'], INKY, PEARL),
  fox: saddle(PEARL, ['#ffc8a0', '#f0502a', '#8a1418']),
  dragon: saddle(GOLD, JADE, RED),
};
