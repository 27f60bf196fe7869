/*
 * Paints each icon as a stack of vector shapes around the origin, inside a callback wrapped by
 * `thing`. Later shapes cover earlier ones, so the order of statements is the depth of the
 * picture, and rotations and scales turn about the middle of the icon. Some exports are functions
 * that return a painter for given colours; `letter` also takes a function that paints the seal on
 * its flap, for which `wax` and `smallHeart` have the right signature. One heart outline serves
 * three icons at different scales.
 */
import type { Context } from '../../common/canvas';
import type { IconPainter } from '../painters';
import { BLUE, GOLD, IRON, PAPER, PEARL, PINK, RED, STEEL, WOOD } from './dyes';
import { cord, groove, jewel, pair, solid, type Tones, thing } from './solid';

// Icons for trades, fights and other players.

export const anvil: IconPainter = thing((context) => {
  solid(
    context,
    'M-46 -4L40 -4C38 12 22 16 16 18L18 30L32 42L-26 42L-12 30L-10 18C-30 18 -44 8 -46 -4Z',
    IRON,
  );
  solid(context, 'M-46 -6L42 -6L42 4L-44 4Z', STEEL);
  // The hammer is drawn upright in its own coordinates, then moved and turned; restoring
  // afterwards keeps the sparks below in plain icon coordinates. The turn of -0.5 is about 29
  // degrees counter-clockwise, so the foot of the handle at (0, 44) lands near (25, 13), in front
  // of the anvil.
  context.save();
  context.translate(4, -26);
  context.rotate(-0.5);
  solid(context, 'M-4 -6L4 -6L4 44L-4 44Z', WOOD);
  solid(context, 'M-24 -24L24 -24L24 -2L-24 -2Z', GOLD);
  context.restore();
  for (const [x, y] of [
    [-34, -22],
    [-42, -34],
    [-22, -34],
  ] as const) {
    jewel(context, x, y, 4, ['#ffffff', '#ffd84a', '#ff7a10']);
  }
});

/** A shield with a stone in its centre. */
export const shield = (field: Tones): IconPainter =>
  thing((context) => {
    solid(
      context,
      'M0 -50C16 -40 30 -38 44 -38C46 6 32 34 0 50C-32 34 -46 6 -44 -38C-30 -38 -16 -40 0 -50Z',
      GOLD,
    );
    // The same outline, drawn smaller, leaves the gold below visible as a rim: at the top the edge
    // moves from y -50 to y -36.
    solid(
      context,
      'M0 -36C12 -28 22 -27 33 -27C34 4 24 25 0 37C-24 25 -34 4 -33 -27C-22 -27 -12 -28 0 -36Z',
      field,
    );
    groove(context, 'M0 -32L0 32M-31 -4L31 -4', GOLD[1], 5);
    // Sits at (0, -4), exactly where the two grooves cross, and hides the crossing.
    jewel(context, 0, -4, 11, RED);
  });

/** Two crossed swords. */
export const crossedSwords: IconPainter = thing((context) => {
  pair(context, (side) => {
    side.save();
    // One upright sword is turned clockwise by 45 degrees, which brings its tip from (0, -66) to
    // about (47, -47). The mirror image made by `pair` supplies the sword that leans the other
    // way.
    side.rotate(Math.PI / 4);
    solid(side, 'M0 -66L8 -52L8 28L-8 28L-8 -52Z', STEEL);
    groove(side, 'M0 -54L0 22', '#6a80a8', 2.6);
    solid(side, 'M-18 24L18 24L15 34L-15 34Z', GOLD);
    solid(side, 'M-5 34L5 34L5 56L-5 56Z', RED);
    jewel(side, 0, 58, 6, GOLD);
    side.restore();
  });
});

/** A crossed blade and flash of lightning. */
export const swordAndBolt: IconPainter = thing((context) => {
  context.save();
  context.rotate(-Math.PI / 4);
  solid(context, 'M-2 -76L-34 10L-6 4L-18 76L36 -20L8 -14L30 -76Z', [
    '#fffbd0',
    '#ffd23a',
    '#f08a1c',
  ]);
  // Without this restore the next turn would only cancel the first one, and the sword would stand
  // upright instead of crossing the lightning. The second turn is not undone in this callback, so
  // anything added at its end leans with the sword.
  context.restore();
  context.rotate(Math.PI / 4);
  solid(context, 'M0 -74L11 -56L10 26L-10 26L-11 -56Z', ['#ffffff', '#a8d8ff', '#4a78c8']);
  groove(context, 'M0 -58L0 20', '#ffffff', 3);
  solid(context, 'M-24 22L24 22L19 34L-19 34Z', GOLD);
  solid(context, 'M-6 34L6 34L6 58L-6 58Z', BLUE);
  jewel(context, 0, 62, 8, GOLD);
}, '#ffe27a');

/** A golden cogwheel around a stone. */
export const cog: IconPainter = thing((context) => {
  // Each run of four points makes one tooth: two on the outer radius of 50, then two on the inner
  // radius of 37, so 32 points give eight teeth. The half step shifts the points off the axes:
  // index 0 lies at 5.625 degrees and becomes "49.8 4.9".
  const teeth = Array.from({ length: 32 }, (_, index) => {
    const radius = index % 4 < 2 ? 50 : 37;
    const angle = ((index + 0.5) / 32) * 2 * Math.PI;
    return `${(Math.cos(angle) * radius).toFixed(1)} ${(Math.sin(angle) * radius).toFixed(1)}`;
  });
  solid(context, `M${teeth.join('L')}Z`, STEEL);
  jewel(context, 0, 0, 18, BLUE);
});

/** An old map with a path and a cross. */
export const treasureMap: IconPainter = thing((context) => {
  context.rotate(-0.08);
  solid(context, 'M-48 -30L-16 -40L16 -28L48 -38L48 32L16 42L-16 30L-48 40Z', PAPER);
  // Repaints the middle panel in darker tones. Its four corners are the fold points of the sheet
  // above, so both outlines must change together.
  solid(context, 'M-16 -40L16 -28L16 42L-16 30Z', ['#fff0c8', '#e0c080', '#a87a3c']);
  solid(context, 'M-40 18L-28 -4L-18 18Z', ['#b8e8a0', '#4a9a5a', '#1a5a3a']);
  // The dash pattern is state of the context, so it is cleared again before the cross, whose
  // strokes would otherwise be broken up too.
  context.setLineDash([7, 7]);
  groove(context, 'M-22 22C-4 26 0 4 22 4', '#7a3a1a', 4);
  context.setLineDash([]);
  groove(context, 'M24 -20L40 -4M40 -20L24 -4', '#d8202c', 7);
});

export const cup: IconPainter = thing((context) => {
  // The handles come first, so that the bowl covers their inner ends.
  pair(context, (side) => cord(side, 'M24 -34C52 -38 48 0 18 2', 6, GOLD));
  solid(context, 'M-30 -44L30 -44C32 -8 18 10 6 14L8 30L-8 30L-6 14C-18 10 -32 -8 -30 -44Z', GOLD);
  solid(context, 'M-24 28L24 28L28 46L-28 46Z', RED);
  solid(context, 'M0 -34L5 -23L17 -22L8 -14L11 -3L0 -9L-11 -3L-8 -14L-17 -22L-5 -23Z', PEARL);
});

/** A badge on two ribbons. */
export const ribbon: IconPainter = thing((context) => {
  solid(context, 'M-24 0L0 10L-8 52L-20 40L-36 46Z', BLUE);
  solid(context, 'M24 0L0 10L8 52L20 40L36 46Z', BLUE);
  // The disc reaches down to y 20 and hides the upper ends of the ribbons, which meet at (0, 10).
  jewel(context, 0, -14, 34, GOLD);
  jewel(context, 0, -14, 23, RED);
  solid(context, 'M0 -30L5 -19L17 -18L8 -10L11 2L0 -4L-11 2L-8 -10L-17 -18L-5 -19Z', GOLD);
});

/** A letter, closed with wax or with a heart. */
export const letter = (paper: Tones, seal: (context: Context) => void): IconPainter =>
  thing((context) => {
    context.rotate(-0.1);
    solid(context, 'M-48 -32L48 -32L48 34L-48 34Z', paper);
    // The fold lines end at x -12 and 12 on y 0, just under the flap, whose edge is about 14.5
    // from the middle at that height. The flap therefore has to be painted after them.
    groove(context, 'M-46 32L-12 0M46 32L12 0', 'rgba(80,40,20,0.5)', 3);
    solid(context, 'M-48 -32L48 -32L4 10L-4 10Z', paper);
    // Runs last and inside the turned context, so the seal lies on the flap and tilts with the
    // letter.
    seal(context);
  });

export const openedLetter: IconPainter = thing((context) => {
  solid(context, 'M-44 -6L0 -42L44 -6L44 42L-44 42Z', ['#e8d0a0', '#c8a060', '#8a6030']);
  solid(context, 'M-34 -40L34 -40L34 24L-34 24Z', ['#ffffff', '#fbf4e4', '#d8c8a8']);
  groove(context, 'M-22 -26L22 -26M-22 -13L22 -13M-22 0L10 0', '#a08a68', 4);
  // The front pocket goes over the sheet. At x 34 its edge has risen to about y 3, so the lower
  // corners of the sheet at y 24 disappear behind it.
  solid(context, 'M-44 -4L0 28L44 -4L44 42L-44 42Z', PAPER);
  groove(context, 'M-42 40L-8 18M42 40L8 18', 'rgba(80,40,20,0.4)', 3);
});

export const wax = (context: Context): void => jewel(context, 0, 6, 13, RED);

/**
 * The notch is at y -10 and the tip at y 36, so scaling about the origin keeps the heart roughly
 * in place. At 1.35 the tip reaches y 48.6, at 0.62 only y 22.3.
 */
const HEART =
  'M0 -10C8 -30 36 -26 34 -4C32 14 12 24 0 36C-12 24 -32 14 -34 -4C-36 -26 -8 -30 0 -10Z';

export const smallHeart = (context: Context): void => {
  context.save();
  context.scale(0.62, 0.62);
  solid(context, HEART, RED);
  context.restore();
};

/** A red envelope with a visible coin. */
export const redPacket: IconPainter = thing((context) => {
  context.rotate(0.1);
  // The coin spans y -61 to y -19 and the packet painted next starts at y -30, so the coin seems
  // to stick out of it.
  jewel(context, 9, -40, 21, GOLD);
  groove(context, 'M3 -50L15 -50L15 -38L3 -38Z', '#8a4a08', 4);
  solid(
    context,
    'M-37 -30L37 -30C41 -30 42 -28 42 -24L42 46C42 51 40 53 36 53L-36 53C-40 53 -42 51 -42 46L-42 -24C-42 -28 -41 -30 -37 -30Z',
    RED,
  );
  groove(context, 'M-33 42L33 42L33 4M-33 42L-33 4', GOLD[1], 3.4);
  solid(context, 'M-41 -30L41 -30C38 -8 16 10 0 16C-16 10 -38 -8 -41 -30Z', [
    '#ffc8a8',
    '#f4584a',
    '#b01c2a',
  ]);
  // Covers the tip of the flap at (0, 16).
  jewel(context, 0, 13, 15, GOLD);
  groove(context, 'M-5 8L5 8L5 18L-5 18Z', '#8a4a08', 3.6);
});

export const bubbles: IconPainter = thing((context) => {
  solid(
    context,
    'M-4 -46L38 -46C50 -46 50 -8 38 -8L34 -8L36 6L20 -8L-4 -8C-16 -8 -16 -46 -4 -46Z',
    BLUE,
  );
  solid(
    context,
    'M-36 -24L14 -24C30 -24 30 24 14 24L-10 24L-32 44L-28 24L-36 24C-52 24 -52 -24 -36 -24Z',
    PEARL,
  );
  for (const x of [-28, -11, 6]) jewel(context, x, 0, 5.4, BLUE);
});

/** Two rings in front of a heart. */
export const heartOfTwo: IconPainter = thing((context) => {
  context.save();
  context.scale(1.35, 1.35);
  solid(context, HEART, PINK);
  context.restore();
  // A control offset of 24 pushes the curve out by three quarters of that, 18 units, so the rings
  // span x -30 to 6 and x -4 to 32 and overlap by 10.
  for (const x of [-12, 14]) {
    cord(
      context,
      `M${x} 0C${x + 24} 0 ${x + 24} 34 ${x} 34C${x - 24} 34 ${x - 24} 0 ${x} 0Z`,
      6,
      GOLD,
    );
  }
  jewel(context, -12, -1, 6, BLUE);
  jewel(context, 14, -1, 6, RED);
});

export const heart: IconPainter = thing((context) => {
  solid(context, HEART, RED);
  groove(context, 'M-20 -6C-20 -14 -14 -16 -10 -14', '#ffffff', 5);
});

/** Five floors under curved roofs. */
export const pagoda = (roof: Tones, wall: Tones): IconPainter =>
  thing((context) => {
    cord(context, 'M0 -56L0 -40', 4, GOLD);
    jewel(context, 0, -58, 5, GOLD);
    // Storeys run from top to bottom, each 28 units lower and 6 wider on either side. The order
    // matters: the roof of the storey at y 6 starts at y -16 and covers the foot of the wall
    // above, which ends at y -8.
    for (const [y, half] of [
      [-22, 15],
      [6, 21],
      [34, 27],
    ] as const) {
      solid(
        context,
        `M${-half} ${y - 8}L${half} ${y - 8}L${half} ${y + 14}L${-half} ${y + 14}Z`,
        wall,
      );
      solid(context, `M-6 ${y - 2}L6 ${y - 2}L6 ${y + 14}L-6 ${y + 14}Z`, GOLD);
      // The eaves stick out 17 units beyond the wall, so the top storey with a half width of 15
      // gets a roof reaching x -32 and 32.
      const eave = half + 17;
      solid(
        context,
        `M${-half + 4} ${y - 22}L${half - 4} ${y - 22}C${half + 2} ${y - 12} ${eave - 6} ${y - 10} ${eave} ${y - 14}L${half + 6} ${y - 1}L${-half - 6} ${y - 1}L${-eave} ${y - 14}C${-eave + 6} ${y - 10} ${-half - 2} ${y - 12} ${-half + 4} ${y - 22}Z`,
        roof,
      );
    }
  });
