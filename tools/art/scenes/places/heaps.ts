import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas } from '../../common/canvas';
import { coin, ingot } from '../../icons/money';
import { colour, dyed } from '../../icons/painters';
import { FOOT, prop } from '../../maps/props/prop';
import { foliage, JADE, trunk } from '../../maps/props/trees';
import { glow, line, type Point } from '../../maps/shapes';
import { between, pick, seededRandom } from '../../random';

/** Contents of a heap of gold. Up to 6 ingots are stacked; larger heaps are mixed with coins and gems. */
interface Heap {
  ingots: number;
  coins?: number;
  gems?: number;
  /** Number of open chests behind the heap. */
  chests?: number;
}

/** Heaps of gold for purchases, from the smallest to the largest: `p/recharge/heapN.png`. */
export const heaps: readonly Heap[] = [
  { ingots: 1, coins: 2 },
  { ingots: 3, coins: 4 },
  { ingots: 6, coins: 6 },
  { ingots: 16, coins: 14 },
  { ingots: 12, coins: 12, chests: 1 },
  { ingots: 26, coins: 22, gems: 5, chests: 1 },
  { ingots: 34, coins: 30, gems: 9, chests: 2 },
  { ingots: 60, coins: 50, gems: 16, chests: 3 },
];

/**
 * Positions of the chests behind a heap, for each number of chests. They are relative to the heap's width and to the
 * middle of its lower edge.
 */
const chestPlaces: readonly (readonly Point[])[] = [
  [],
  [[0, 0.46]],
  [
    [-0.25, 0.36],
    [0.25, 0.36],
  ],
  [
    [0, 0.58],
    [-0.28, 0.34],
    [0.28, 0.34],
  ],
];

function put(context: Context, picture: Canvas, [x, y]: Point, turn = 0): void {
  context.save();
  context.translate(x, y);
  context.rotate(turn);
  context.drawImage(picture, -picture.width / 2, -picture.height / 2);
  context.restore();
}

/** Paints a heap of gold with a given width. The origin is the middle of its lower edge. */
async function pour(
  context: Context,
  { ingots, coins = 0, gems = 0, chests = 0 }: Heap,
  width: number,
) {
  const random = seededRandom(ingots + 3);
  const isStack = ingots < 7;
  const rows = ingots > 3 ? [3, 2, 1] : ingots > 1 ? [2, 1] : [1];
  const side = Math.round(width * (isStack ? 0.74 - rows.length * 0.12 : 0.94 / ingots ** 0.34));
  const [gold, money] = [await ingot(side), await coin(Math.round(side * 0.62))];
  const gem = await Promise.all(
    ['#e0283a', '#2f8af0', '#2fb05a'].map((tint) =>
      colour('gem-stone', tint)(Math.round(side * 0.6)),
    ),
  );
  const boxSide = width * (chests > 1 ? 0.44 : 0.62);
  const box = await dyed('open-treasure-chest', ['#ffe0b8', '#c8553a', '#5a1c20'])(
    Math.round(boxSide),
  );
  for (const [across, up] of chestPlaces[chests]!) put(context, box, [across * width, -up * width]);
  const height = width * (isStack ? 0.1 : [0.46, 0.26, 0.38, 0.46][chests]!);
  const pieces = [
    ...Array.from({ length: coins }, () => money),
    ...Array.from({ length: isStack ? 0 : ingots }, () => gold),
    ...Array.from({ length: gems }, () => pick(random, gem)),
  ].sort(() => random() - 0.5);
  for (const [index, piece] of pieces.entries()) {
    const down = Math.sqrt((index + 0.5) / pieces.length);
    const across = (((index * 0.618) % 1) - 0.5) * (width - side * 0.6) * (0.12 + 0.88 * down);
    put(context, piece, [across, -side * 0.2 - height * (1 - down)], between(random, -0.4, 0.4));
  }
  if (!isStack) return;
  for (const [row, length] of rows.entries()) {
    for (let index = 0; index < length; index++) {
      const across = (index - (length - 1) / 2) * side * 0.66;
      put(context, gold, [across, -side * (0.4 + row * 0.42)], between(random, -0.06, 0.06));
    }
  }
}

/** Paints a picture that shows only a heap of gold with a glow. */
export const paintHeap = (heap: Heap, size: number): Promise<Canvas> =>
  painted(size, size, async (context) => {
    glow(context, [size / 2, size * 0.55], size * 0.5, [
      [0, 'rgba(255,226,130,.9)'],
      [1, 'rgba(255,200,80,0)'],
    ]);
    context.translate(size / 2, size * 0.93);
    await pour(context, heap, size * 0.92);
  });

/** Returns a heap of gold that can be placed in a room. */
export const hoard = (width: number, heap: Heap): Promise<Canvas> =>
  painted(width * 1.1, width + FOOT, async (context) => {
    context.translate(width * 0.55, width);
    await pour(context, heap, width);
  });

async function painted(width: number, height: number, paint: (context: Context) => Promise<void>) {
  const picture = paintCanvas(width, height, () => {});
  await paint(picture.getContext('2d'));
  return picture;
}

const boughs = [
  [-150, -300, 74],
  [152, -306, 72],
  [-84, -262, 70],
  [88, -266, 70],
  [-104, -392, 78],
  [108, -396, 76],
  [0, -450, 84],
  [0, -350, 100],
] as const;

/** Paints an old tree with coins and ingots. */
export async function moneyTree(): Promise<Canvas> {
  const [gold, money] = [await ingot(66), await coin(50)];
  return prop(560, 620, (context) => {
    const random = seededRandom(21);
    trunk(context, 260, 36, 6, '#8a5a48');
    context.strokeStyle = '#74483c';
    for (const [x, y, size] of boughs.slice(0, 6)) {
      context.lineWidth = size * 0.25;
      line(context, [4, -170], [x * 0.5, y * 0.8], [x, y]);
    }
    for (const [x, y, size] of boughs) {
      foliage(context, random, [x, y], size * 1.15, size * 0.84, JADE, 230, 9);
    }
    for (const [row, length] of [4, 6, 7, 6].entries()) {
      for (let fruit = 0; fruit < length; fruit++) {
        const x = (fruit - (length - 1) / 2) * 66;
        const y = -470 + row * 76 + Math.abs(x) * 0.16 + between(random, -12, 12);
        context.strokeStyle = '#e0342f';
        context.lineWidth = 4;
        line(context, [x, y - 26], [x, y]);
        const picture = (fruit + row) % 3 === 1 ? gold : money;
        put(context, picture, [x, y + 14], between(random, -0.15, 0.15));
      }
    }
  });
}
