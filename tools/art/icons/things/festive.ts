/*
 * Paints gift, shop and event icons by layering filled shapes, lines and round jewels around the
 * origin. Whatever is painted later hides what lies below it, and many joints, such as those of
 * bags and lids, depend on that order. Repeated parts come from short loops over positions, and
 * mirrored parts from `pair`. `giftBox` and `luckyBag` take their colours from the caller, while
 * the other icons are fixed.
 */
import type { IconPainter } from '../painters';
import { GOLD, IRON, JADE, PAPER, PEARL, RED, STEEL, WOOD } from './dyes';
import { cord, groove, jewel, pair, solid, type Tones, thing } from './solid';

// Icons for events, gifts and shops.

/** A box with a bow. */
export const giftBox = (paper: Tones, ribbon: Tones): IconPainter =>
  thing((context) => {
    solid(context, 'M-36 -4L36 -4L32 44L-32 44Z', paper);
    solid(context, 'M-9 -4L9 -4L8 44L-8 44Z', ribbon);
    // The lid is wider than the box and overlaps its top edge by 4 units. It also covers the upper
    // end of the ribbon, which is why the ribbon is painted a second time on the lid.
    solid(context, 'M-42 -20L42 -20L42 0L-42 0Z', paper);
    solid(context, 'M-10 -20L10 -20L10 0L-10 0Z', ribbon);
    pair(context, (side) =>
      solid(side, 'M2 -20C10 -48 40 -54 42 -38C42 -24 20 -20 2 -20Z', ribbon),
    );
    // The knot hides the place where both loops of the bow start, 2 units from the middle.
    jewel(context, 0, -22, 8, ribbon);
  });

export const drum: IconPainter = thing((context) => {
  solid(context, 'M-42 -18C-50 0 -50 16 -38 34C-20 46 20 46 38 34C50 16 50 0 42 -18Z', RED);
  // The studs follow the curve of the drum: those at x -30 and 30 sit at y 22.4, the inner two at
  // y 24.8.
  for (const x of [-30, -10, 10, 30]) jewel(context, x, 26 - Math.abs(x) * 0.12, 3.6, GOLD);
  solid(
    context,
    'M0 -36C28 -36 44 -28 44 -18C44 -6 28 2 0 2C-28 2 -44 -6 -44 -18C-44 -28 -28 -36 0 -36Z',
    GOLD,
  );
  // Slightly smaller than the gold shape before it, which stays visible as the rim of the drum.
  solid(
    context,
    'M0 -30C24 -30 36 -24 36 -18C36 -10 24 -5 0 -5C-24 -5 -36 -10 -36 -18C-36 -24 -24 -30 0 -30Z',
    PAPER,
  );
  cord(context, 'M-4 -20L-36 -54', 6, WOOD);
  cord(context, 'M8 -18L40 -54', 6, WOOD);
  jewel(context, -4, -20, 6, RED);
  jewel(context, 8, -18, 6, RED);
});

export const paperLantern: IconPainter = thing((context) => {
  cord(context, 'M0 -44L0 -58M0 36L0 46', 3.4, GOLD);
  solid(context, 'M0 -36C52 -36 52 28 0 28C-52 28 -52 -36 0 -36Z', RED);
  groove(
    context,
    'M0 -36L0 28M0 -36C-30 -20 -30 14 0 28M0 -36C30 -20 30 14 0 28',
    'rgba(255,220,120,0.85)',
    2.6,
  );
  // Both caps come after the ribs, because all ribs run together at y -36 and y 28 and the caps
  // cover these points.
  solid(context, 'M-16 -42L16 -42L16 -32L-16 -32Z', GOLD);
  solid(context, 'M-16 24L16 24L16 34L-16 34Z', GOLD);
  solid(context, 'M-7 42L7 42L11 62L-11 62Z', RED);
}, '#ff8a4a');

export const calendar: IconPainter = thing((context) => {
  solid(context, 'M-40 -32L40 -32L40 44L-40 44Z', PAPER);
  solid(context, 'M-42 -38L42 -38L42 -12L-42 -12Z', RED);
  pair(context, (side) => cord(side, 'M20 -48L20 -28', 5, STEEL));
  // The tick is stroked twice along the same path. The dark line of width 13 extends 3 units
  // beyond the bright one of width 7 on each side and forms its outline, so both paths must stay
  // equal.
  groove(context, 'M-18 14L-4 28L22 -2', '#0f5a30', 13);
  groove(context, 'M-18 14L-4 28L22 -2', '#5fe07a', 7);
});

/** A target with an arrow in its centre. */
export const target: IconPainter = thing((context) => {
  // Discs go from the largest to the smallest, since a larger one painted later would hide the
  // others. The radii 44, 32, 21 and 10 leave rings 12, 11 and 11 wide.
  jewel(context, 0, 0, 44, RED);
  jewel(context, 0, 0, 32, PEARL);
  jewel(context, 0, 0, 21, RED);
  jewel(context, 0, 0, 10, GOLD);
  cord(context, 'M0 0L36 -36', 5, WOOD);
  solid(context, 'M30 -30L34 -50L44 -60L46 -46L60 -44L50 -34Z', JADE);
});

export const bolt: IconPainter = thing((context) => {
  solid(context, 'M10 -54L-32 8L-6 8L-16 54L34 -14L8 -14L26 -54Z', GOLD);
}, '#ffd84a');

export const hourglass: IconPainter = thing((context) => {
  solid(
    context,
    'M-26 -38L26 -38C26 -14 8 -8 8 0C8 8 26 14 26 38L-26 38C-26 14 -8 8 -8 0C-8 -8 -26 -14 -26 -38Z',
    ['#ffffff', '#b8e4ff', '#5a90c8'],
  );
  solid(context, 'M-17 -20L17 -20C12 -8 4 -6 0 2C-4 -6 -12 -8 -17 -20Z', GOLD);
  solid(context, 'M-22 36C-16 22 -6 20 0 14C6 20 16 22 22 36Z', GOLD);
  // Each bar is 12 units high. The lower one covers y 34 to 46 and so hides the bottom edges of
  // the glass at y 38 and of the sand at y 36.
  for (const y of [-44, 40])
    solid(context, `M-36 ${y - 6}L36 ${y - 6}L36 ${y + 6}L-36 ${y + 6}Z`, RED);
});

/** A price tag with a zero. */
export const freeTag: IconPainter = thing((context) => {
  context.rotate(-0.6);
  solid(context, 'M-50 0L-24 -30L48 -30L48 30L-24 30Z', ['#d8ffb8', '#4ac46a', '#14603c']);
  jewel(context, -28, 0, 6, PEARL);
  // A closed curve forms the zero. Its control points lie 16 units to either side of x 14, but the
  // curve itself reaches only 12, from x 2 to 26.
  cord(context, 'M14 -15C30 -15 30 15 14 15C-2 15 -2 -15 14 -15Z', 8, PEARL);
});

/** A card with a crown. */
export const crownCard: IconPainter = thing((context) => {
  context.rotate(-0.16);
  solid(context, 'M-46 -32L46 -32L46 32L-46 32Z', ['#e8d0ff', '#8a50e0', '#3a1a88']);
  solid(context, 'M-46 12L46 12L46 22L-46 22Z', GOLD);
  solid(context, 'M-22 6L-26 -20L-11 -8L0 -24L11 -8L26 -20L22 6Z', GOLD);
  jewel(context, 0, -3, 4.5, RED);
});

/** A silk bag with lucky money. */
export const luckyBag = (silk: Tones): IconPainter =>
  thing((context) => {
    solid(context, 'M-22 -50L-8 -42L0 -52L8 -42L22 -50L14 -26L-14 -26Z', silk);
    solid(context, 'M-14 -24L14 -24C44 -6 50 46 26 46L-26 46C-50 46 -44 -6 -14 -24Z', silk);
    // The band hides the seam between the neck, which ends at y -26, and the bag, which starts at
    // y -24.
    solid(context, 'M-18 -30L18 -30L18 -20L-18 -20Z', RED);
    jewel(context, 0, 14, 19, RED);
    groove(context, 'M-8 7L8 7M0 4L0 25M-9 15L9 15M-6 24L6 24', '#ffe08a', 3.8);
  });

export const coinHeap: IconPainter = thing((context) => {
  // Coins are listed from the bottom up, because each one is 12 units above the last in its stack
  // and must cover part of it. The left stack stops after three coins, which leaves room for the
  // large upright coin.
  for (const [x, y] of [
    [-22, 32],
    [22, 32],
    [-22, 20],
    [22, 20],
    [-22, 8],
    [22, 8],
    [22, -4],
    [22, -16],
  ] as const) {
    solid(
      context,
      `M${x - 22} ${y}C${x - 22} ${y - 11} ${x + 22} ${y - 11} ${x + 22} ${y}L${x + 22} ${y + 7}C${x + 22} ${y + 18} ${x - 22} ${y + 18} ${x - 22} ${y + 7}Z`,
      GOLD,
    );
  }
  jewel(context, -16, -22, 20, GOLD);
  groove(context, 'M-22 -28L-10 -28L-10 -16L-22 -16Z', '#8a4a08', 4);
});

/** Three bags in a basket. */
export const basket: IconPainter = thing((context) => {
  cord(context, 'M-32 0C-32 -58 32 -58 32 0', 7, WOOD);
  jewel(context, -18, -8, 15, RED);
  // These two triples have the same values as ORANGE and GREEN but are separate copies, so a
  // change in dyes.ts does not reach them.
  jewel(context, 16, -10, 16, ['#fff0b0', '#ff9a2a', '#b03a10']);
  jewel(context, 0, -16, 14, ['#e4ffc0', '#62c44a', '#1a6a34']);
  // The front of the basket starts at y -2 and hides the lower part of the bags and both ends of
  // the handle.
  solid(context, 'M-46 -2L46 -2L34 44L-34 44Z', WOOD);
  groove(
    context,
    'M-40 14L40 14M-36 29L36 29M-20 0L-16 42M0 0L0 42M20 0L16 42',
    'rgba(60,24,10,0.6)',
    3,
  );
  solid(context, 'M-48 -6L48 -6L47 5L-47 5Z', GOLD);
});

export const sprout: IconPainter = thing((context) => {
  // A wider dark line below the green one gives the stem an outline of 2.5 units on each side.
  groove(context, 'M0 10L0 -24', '#1d1230', 11);
  groove(context, 'M0 12L0 -24', '#4aa84a', 6);
  solid(context, 'M0 -20C-6 -46 -26 -52 -46 -46C-42 -24 -24 -14 0 -20Z', [
    '#e4ffc0',
    '#62c44a',
    '#1a6a34',
  ]);
  solid(context, 'M0 -14C4 -42 24 -52 48 -48C44 -22 24 -8 0 -14Z', [
    '#f0ffb0',
    '#8ad83a',
    '#2f7a1a',
  ]);
  // Painted after the stem, whose lower end it covers: the disc starts at y 4, the stem ends at
  // about y 12.
  jewel(context, 0, 28, 24, GOLD);
  groove(context, 'M-7 21L7 21L7 35L-7 35Z', '#8a4a08', 4);
});

/** A podium with three steps. */
export const podium: IconPainter = thing((context) => {
  solid(context, 'M-46 8L-14 8L-14 44L-46 44Z', STEEL);
  solid(context, 'M14 18L46 18L46 44L14 44Z', ['#ffd8b0', '#c87a44', '#6a3414']);
  // The middle step reaches 3 units over its neighbours on both sides, so it has to follow them.
  solid(context, 'M-17 -8L17 -8L17 44L-17 44Z', GOLD);
  groove(context, 'M-5 8L1 2L1 30', '#7a2a10', 6);
  solid(context, 'M0 -56L7 -40L24 -38L11 -27L15 -10L0 -19L-15 -10L-11 -27L-24 -38L-7 -40Z', RED);
});

/** A market stand with an awning. */
export const stall: IconPainter = thing((context) => {
  solid(context, 'M-34 -10L34 -10L34 44L-34 44Z', WOOD);
  solid(context, 'M-26 4L26 4L26 24L-26 24Z', IRON);
  jewel(context, -12, 16, 7, GOLD);
  jewel(context, 10, 14, 8, JADE);
  solid(context, 'M-42 24L42 24L42 34L-42 34Z', GOLD);
  // Each strip is 20 units wide before scaling by 0.82 at the top and 1.2 at the bottom, so the
  // awning flares without gaps. The first strip runs from x -32.8 to -16.4 above and from x -48 to
  // -24 below, where the second one begins.
  for (const [index, x] of [-40, -20, 0, 20].entries()) {
    solid(
      context,
      `M${x * 0.82} -46L${(x + 20) * 0.82} -46L${x * 1.2 + 24} -10C${x * 1.2 + 24} 4 ${x * 1.2} 4 ${x * 1.2} -10Z`,
      index % 2 ? PEARL : RED,
    );
  }
});

/** The sun above a cloud. */
export const sunrise: IconPainter = thing((context) => {
  for (let ray = 0; ray < 12; ray++) {
    context.save();
    // Moving before turning makes the rays circle around (0, -6), the centre of the disc painted
    // below. Restoring after each ray keeps the turns from adding up; ray 3 stands at exactly 90
    // degrees.
    context.translate(0, -6);
    context.rotate((ray * Math.PI) / 6);
    solid(context, ray % 2 ? 'M-7 -32L7 -32L0 -48Z' : 'M-8 -32L8 -32L0 -56Z', GOLD);
    context.restore();
  }
  jewel(context, 0, -6, 31, ['#fffbd0', '#ffb02a', '#e0501a']);
  // The cloud comes after the sun and hides its lower edge.
  solid(
    context,
    'M-46 46C-62 46 -60 22 -40 24C-36 8 -10 8 -8 22C2 8 28 10 28 26C50 20 60 46 42 46Z',
    PEARL,
  );
  groove(context, 'M-34 36C-28 30 -22 32 -20 38M12 36C18 30 26 32 26 38', '#a8a0c8', 3);
});
