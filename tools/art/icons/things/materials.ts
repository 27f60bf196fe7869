/*
 * Paints icons of materials, spirits, orbs and pet equipment from layered shapes around the
 * origin. Many exports are functions that take colours and return a painter, so one shape serves
 * several items. `pebble` and `spirit` also take a name, whose type comes from the keys of the
 * tables `signs` and `beasts`; a new entry there is at once a valid argument. Where two shapes
 * meet, the later one usually hides the joint, so statements cannot be reordered freely.
 */
import { writeWords } from '../../common/brush';
import type { Context } from '../../common/canvas';
import type { IconPainter } from '../painters';
import { GOLD, GREEN, IRON, LEATHER, PAPER, PEARL, RED, STONE, WOOD } from './dyes';
import { cord, groove, jewel, pair, solid, type Tones, thing } from './solid';

/** Three crystals on a rock. */
export const crystals = (tones: Tones, glow?: string): IconPainter =>
  thing((context) => {
    facet(context, 'M-22 34L-46 -10L-36 -26L-20 -12L-8 30Z', tones);
    facet(context, 'M22 34L46 -2L40 -20L24 -10L8 30Z', tones);
    // The middle crystal overlaps the inner edges of the other two, and the rock painted at the
    // end covers the feet of all three.
    facet(context, 'M-14 36L-18 -30L0 -54L18 -30L14 36Z', tones);
    groove(context, 'M-18 -30L2 -24L18 -30M2 -24L2 30', 'rgba(255,255,255,0.8)', 2.4);
    solid(context, 'M-38 44L-30 26L-14 32L-2 22L14 32L30 26L40 44Z', STONE);
  }, glow);

function facet(context: Context, outline: string, tones: Tones): void {
  solid(context, outline, tones);
}

/** A rock with veins of metal. */
export const ore = (vein: Tones): IconPainter =>
  thing((context) => {
    solid(context, 'M-44 30L-48 0L-26 -30L6 -40L36 -22L48 12L38 34L-10 42Z', STONE);
    // The pale face uses two corners of the rock's outline, (-26, -30) and (6, -40), so it ends
    // flush with the edge.
    solid(context, 'M-26 -30L6 -40L0 -12L-24 -4Z', ['#f0e8f0', '#b0a4b8', '#7a708a']);
    solid(context, 'M-30 8L-14 2L-4 16L-16 28L-32 22Z', vein);
    solid(context, 'M14 -24L30 -14L26 4L10 -4Z', vein);
    solid(context, 'M12 16L28 14L30 28L16 32Z', vein);
  });

/** A star with sharp edges. */
export const star = (tones: Tones, eye: Tones, points = 5): IconPainter =>
  thing((context) => {
    // Corners alternate between the outer radius of 52 and the inner one of 23, starting straight
    // up. With five points the step is 36 degrees: corner 0 is "0.0 -52.0" and corner 1 is "13.5
    // -18.6".
    const corners = Array.from({ length: 2 * points }, (_, index) => {
      const radius = index % 2 ? 23 : 52;
      const angle = (index / points) * Math.PI - Math.PI / 2;
      return [Math.cos(angle) * radius, Math.sin(angle) * radius].map((value) => value.toFixed(1));
    });
    solid(context, `M${corners.map((corner) => corner.join(' ')).join('L')}Z`, tones);
    corners.forEach((corner, index) => {
      const next = corners[(index + 1) % corners.length]!;
      // Only the tips, at even indexes, get a shadow: a triangle from the centre to the tip and on
      // to the next inner corner. This darkens one half of each ray and makes it look folded.
      if (index % 2) return;
      context.fillStyle = 'rgba(90,20,10,0.28)';
      context.beginPath();
      context.moveTo(0, 0);
      // The corners were rounded to text for the path, so they are turned back into numbers here.
      context.lineTo(Number(corner[0]), Number(corner[1]));
      context.lineTo(Number(next[0]), Number(next[1]));
      context.fill();
    });
    jewel(context, 0, 0, 11, eye);
  }, tones[1]);

/** A pebble with an engraved symbol. */
export const pebble = (tones: Tones, sign: keyof typeof signs): IconPainter =>
  thing((context) => {
    solid(
      context,
      'M-20 -42C10 -50 44 -32 46 0C46 32 16 44 -12 40C-40 36 -50 8 -44 -12C-40 -30 -34 -38 -20 -42Z',
      tones,
    );
    // The dark line is twice as wide as the white one and leaves an outline of 2.75 units on each
    // side. Both must use the same path.
    groove(context, signs[sign], '#1d1230', 11);
    groove(context, signs[sign], '#ffffff', 5.5);
  });

/**
 * Paths for `groove`, which strokes them as lines. Their coordinates stay within 34 units of the
 * centre on either axis, inside the outline of the pebble.
 */
const signs = {
  wind: 'M-26 -8L8 -8C22 -8 20 -26 8 -24M-26 6L18 6C32 6 30 24 18 22M-18 20L0 20',
  fire: 'M0 26C-24 22 -20 -2 -6 -10C-4 -18 -4 -24 -2 -30C12 -18 26 0 20 14C16 22 10 26 0 26Z',
  water: 'M0 -28C10 -12 20 0 18 10C14 28 -14 28 -18 10C-20 0 -10 -12 0 -28Z',
  thunder: 'M8 -28L-14 2L12 0L-8 28',
  forward: 'M-24 0L22 0M4 -20L24 0L4 20',
  back: 'M20 22C34 -6 10 -20 -20 -10M-4 -28L-24 -10L-6 8',
  leap: 'M-26 18C-20 -26 16 -28 24 10M8 4L24 14L32 -4',
  gate: 'M-20 26L-20 -18M20 26L20 -18M-30 -20L30 -20M-20 -6L20 -6',
};

/** A roll of brocade. */
export const brocade: IconPainter = thing((context) => {
  const cloth: Tones = ['#ffe0f0', '#e85a94', '#7a1a58'];
  solid(context, 'M-34 -26L34 -44L44 -4L20 40L-44 18Z', cloth);
  for (const [x, y] of [
    [-14, -8],
    [12, -16],
    [2, 14],
    [-26, 6],
    [28, -2],
  ] as const) {
    jewel(context, x, y, 4.5, GOLD);
  }
  solid(context, 'M-44 8L26 28L22 46L-46 28Z', ['#fff0f8', '#ff8ab8', '#a83070']);
  // The two discs share the centre (24, 37), the middle of the right edge of the rolled part, and
  // form the end of the roll with its core.
  jewel(context, 24, 37, 10, PAPER);
  jewel(context, 24, 37, 4, WOOD);
});

/** Three bars of dark iron with a bright edge. */
export const ironBars: IconPainter = thing((context) => {
  // The upper bar comes last because its lower edge at y 0 overlaps the tops of the other two at y
  // -6. Each bar is drawn around its own origin, and restoring undoes the move before the next
  // one.
  for (const [x, y] of [
    [-22, 16],
    [22, 16],
    [0, -14],
  ] as const) {
    context.save();
    context.translate(x, y);
    solid(context, 'M-18 -12L18 -12L28 14L-28 14Z', IRON);
    solid(context, 'M-18 -12L18 -12L14 -22L-14 -22Z', ['#ffffff', '#a8b8e0', '#6a7ab0']);
    groove(context, 'M-8 2L8 2', '#7fd8ff', 4);
    context.restore();
  }
});

/** Logs with a glowing sprout. */
export const spiritWood: IconPainter = thing((context) => {
  // Each log is a hexagon 20 units wide to either side, so the lower two touch at x 0. The top one
  // reaches 2 units over them and is therefore painted last.
  for (const [x, y] of [
    [-20, 22],
    [20, 22],
    [0, -8],
  ] as const) {
    solid(
      context,
      `M${x - 14} ${y - 16}L${x + 14} ${y - 16}L${x + 20} ${y}L${x + 14} ${y + 16}L${x - 14} ${y + 16}L${x - 20} ${y}Z`,
      WOOD,
    );
    jewel(context, x, y, 11, PAPER);
    jewel(context, x, y, 4.5, WOOD);
  }
  solid(context, 'M0 -22C0 -44 16 -52 34 -50C32 -32 20 -22 0 -22Z', GREEN);
  solid(context, 'M0 -22C-2 -38 -14 -44 -28 -40C-26 -28 -14 -20 0 -22Z', GREEN);
}, '#a8ffb0');

/** Dew on a leaf. */
export const dew: IconPainter = thing((context) => {
  solid(context, 'M-50 20C-30 -10 20 -10 50 12C30 44 -20 48 -50 20Z', GREEN);
  groove(context, 'M-44 20C-14 14 14 14 42 14', '#1a6a34', 2.6);
  solid(context, 'M0 -52C12 -32 26 -18 24 -2C20 20 -20 20 -24 -2C-26 -18 -12 -32 0 -52Z', [
    '#ffffff',
    '#7fd8ff',
    '#2a70d0',
  ]);
  groove(context, 'M-12 -4C-12 -14 -8 -18 -6 -22', '#ffffff', 5);
});

/**
 * Features that make the animal of each spirit recognisable, such as its ears. Only the right half is painted here; the
 * left one is its mirror image.
 */
const beasts = {
  // The ears start at y -18 and y -4, inside the outline of the flame. `spirit` paints them before
  // the body, which then covers their roots.
  fox(side, tones) {
    solid(side, 'M8 -18L34 -56L40 -4Z', tones);
    solid(side, 'M20 -20L32 -42L34 -10Z', PEARL);
  },
  // Ears and stripes are both meant to lie on the body, so `spirit` paints this entry after it,
  // like that of the wolf.
  tiger(side, tones) {
    jewel(side, 32, -18, 15, tones);
    jewel(side, 32, -18, 7, PEARL);
    groove(side, 'M42 8L26 12M42 20L28 22M38 32L26 31', '#2a1838', 5);
  },
  wolf(side, tones) {
    solid(side, 'M24 -34L40 -22L56 -26L46 -4L60 8L42 16L50 32L28 30Z', tones);
    solid(side, 'M4 26L14 26L9 39Z', PEARL);
  },
} satisfies Record<string, (side: Context, tones: Tones) => void>;

/** A small spirit: a flame in the colour of its element, with eyes and the ears of its animal. */
export const spirit = (tones: Tones, beast: keyof typeof beasts): IconPainter =>
  thing((context) => {
    if (beast === 'fox') pair(context, (side) => beasts.fox(side, tones));
    solid(
      context,
      'M0 44C-40 44 -42 6 -30 -10C-26 -4 -22 -4 -20 -6C-22 -28 -4 -34 2 -54C20 -40 20 -24 18 -16C24 -18 28 -24 30 -30C48 -4 42 44 0 44Z',
      tones,
    );
    // A paler shape inside the flame, made from the lightest tone twice and the middle one. It
    // serves as a face on which the dark eyes stand out.
    solid(context, 'M0 38C-24 38 -24 14 -12 2C-4 8 8 0 8 -12C26 4 26 38 0 38Z', [
      tones[0],
      tones[0],
      tones[1],
    ]);
    // The features of the fox are already painted behind the body; those of the other animals go
    // on top, or the flame would hide the stripes and fangs.
    if (beast !== 'fox') pair(context, (side) => beasts[beast](side, tones));
    pair(context, (side) => jewel(side, 10, 18, 4.6, ['#ffffff', '#3a2050', '#1d1030']));
  }, tones[1]);

/** A ball in a dragon's claws. */
export const dragonOrb: IconPainter = thing((context) => {
  jewel(context, 0, -8, 34, ['#fff0c0', '#f0503a', '#7a1024']);
  groove(context, 'M-16 4C-8 16 16 10 16 -8C14 -20 -4 -20 -2 -6', 'rgba(255,240,180,0.85)', 5);
  solid(context, 'M-30 48L-22 26L22 26L30 48Z', GOLD);
  // The claws follow the orb, so that they close over its edge, and the middle one points up to y
  // 6 in front of it.
  pair(context, (side) => solid(side, 'M14 34C40 34 50 10 42 -16C36 -8 34 10 14 18Z', GOLD));
  solid(context, 'M-7 30L0 6L7 30Z', GOLD);
}, '#ff8a5a');

/** A ball with the word for experience. It has no glow, because the game waits for this small picture at its start. */
export const experienceOrb: IconPainter = thing((context) => {
  jewel(context, 0, 0, 48, ['#9af0ff', '#2a8cf0', '#1c54c0']);
  const white = { edge: '#10205c', fill: ['#ffffff', '#ffffff'] };
  writeWords(context, '经验', { x: 0, y: 7 }, { size: 46, ...white });
});

/** A yin and yang symbol with a golden rim. */
export const yinyang: IconPainter = thing((context) => {
  jewel(context, 0, 0, 48, GOLD);
  // The control points at 53 give a half width of 39.75, almost equal to the height of 40, so the
  // shape looks round and leaves about 8 units of the gold disc as a rim.
  const full = 'M0 -40C53 -40 53 40 0 40C-53 40 -53 -40 0 -40Z';
  solid(context, full, PEARL);
  // Starts with the right half of the circle, then bulges left below the centre and cuts in on the
  // right above it. The light part thus surrounds (0, -20) and the dark part (0, 20), which is why
  // the dots below have the opposite colours.
  solid(context, 'M0 -40C53 -40 53 40 0 40C-26 40 -26 0 0 0C26 0 26 -40 0 -40Z', [
    '#6a6488',
    '#2c2644',
    '#120c20',
  ]);
  jewel(context, 0, -20, 6.5, ['#6a6488', '#2c2644', '#120c20']);
  jewel(context, 0, 20, 6.5, PEARL);
});

/** A flag with a symbol, for formations. */
export const flag: IconPainter = thing((context) => {
  cord(context, 'M-28 48L-28 -46', 6, WOOD);
  jewel(context, -28, -50, 7, GOLD);
  solid(context, 'M-24 -40L46 -26L26 -6L42 18L-24 14Z', RED);
  solid(context, 'M-24 -40L46 -26L40 -19L-24 -31Z', GOLD);
  groove(context, 'M-8 -14L10 -14M1 -20L1 6M-8 0L10 0', '#ffe08a', 4.4);
});

/** Four pieces of equipment for pets: a collar with studs, claws, a bell and a saddle. */
export const collar: IconPainter = thing((context) => {
  cord(context, 'M0 -30C48 -30 48 22 0 22C-48 22 -48 -30 0 -30Z', 15, LEATHER);
  for (const [x, y] of [
    [-34, -8],
    [34, -8],
    [-22, 14],
    [22, 14],
  ] as const) {
    jewel(context, x, y, 6, PEARL);
  }
  // The bell starts at y 20 and so overlaps the lowest point of the strap at y 22, from which it
  // seems to hang.
  jewel(context, 0, 34, 14, GOLD);
  groove(context, 'M-8 36L8 36M0 36L0 44', '#5a2c0a', 3.4);
});

export const claws: IconPainter = thing((context) => {
  for (const x of [-26, 0, 26]) {
    solid(
      context,
      `M${x - 9} 4C${x - 12} -20 ${x - 4} -40 ${x + 14} -54C${x + 12} -30 ${x + 14} -10 ${x + 9} 4Z`,
      PEARL,
    );
  }
  // The leather goes over the claws, whose roots end at y 4, below its upper edge.
  solid(context, 'M-42 0C-20 -10 20 -10 42 0L36 36C16 46 -16 46 -36 36Z', LEATHER);
  solid(context, 'M-40 18L40 18L38 30L-38 30Z', GOLD);
  jewel(context, 0, 12, 8, RED);
});

export const petBell: IconPainter = thing((context) => {
  pair(context, (side) => solid(side, 'M2 -34C14 -56 40 -54 40 -38C40 -22 16 -24 2 -30Z', RED));
  solid(context, 'M0 -32C40 -32 44 8 36 26C24 46 -24 46 -36 26C-44 8 -40 -32 0 -32Z', GOLD);
  groove(context, 'M-37 4C-16 14 16 14 37 4', '#8a4a08', 3.4);
  groove(context, 'M0 20L0 38', '#3a1a10', 6);
  jewel(context, 0, 18, 6, IRON);
  // The knot covers the inner ends of the bow and the top of the bell.
  jewel(context, 0, -34, 8, RED);
});

/** A cord with one to four beads. Their number shows the quality of the item. */
export const beads = (tones: Tones, count: 1 | 2 | 3 | 4): IconPainter =>
  thing((context) => {
    // The more beads there are, the smaller they get, so that they don't touch. Four beads at a
    // distance of 28 have centres 39.6 apart, enough for a radius of 18 but not for 22. The type
    // of `count` keeps the index inside the list.
    const radius = [32, 22, 20, 18][count - 1]!;
    cord(context, 'M0 -34C48 -34 48 34 0 34C-48 34 -48 -34 0 -34Z', 5, GOLD);
    for (let bead = 0; bead < count; bead++) {
      // The first bead sits at the top and the others follow clockwise at equal angles. A single
      // bead goes to the centre instead.
      const angle = (bead / count) * 2 * Math.PI - Math.PI / 2;
      const distance = count === 1 ? 0 : 28;
      jewel(context, Math.cos(angle) * distance, Math.sin(angle) * distance, radius, tones);
    }
  });
