import type { Canvas } from '@napi-rs/canvas';
import { writeWords } from '../../common/brush';
import { paintCanvas } from '../../common/canvas';
import { gradient, oval } from '../../common/shapes';
import { fire, ghost, snow } from '../../maps/moods';
import { gate, hall, pagoda, pavilion, stoneLantern } from '../../maps/props/buildings';
import { banner, brazier, groundedSword, incenseBurner, tent } from '../../maps/props/landmarks';
import { FOOT, prop } from '../../maps/props/prop';
import { crystals, waterfall } from '../../maps/props/stones';
import { BLOSSOM, bamboo, broadTree, bush, GREEN, MAPLE, pine } from '../../maps/props/trees';
import { glow, polygon } from '../../maps/shapes';
import type { Thing } from '../places/isle';
import { moods } from '../places/landscape';
import { type Ledge, type Mountain, paintMountain } from '../places/mountain';
import { paintSpeaker } from '../speakers';

const ledge = (
  x: number,
  y: number,
  things: readonly Thing[],
  more: Partial<Ledge> = {},
): Ledge => ({
  centre: [x, y],
  radiusX: 152,
  radiusY: 46,
  depth: 250,
  things,
  ...more,
});

/** Paints a figure that can be placed on a ledge of the camp's mountain. */
async function dweller(name: string, width: number, height: number): Promise<Canvas> {
  const figure = await paintSpeaker({ name }, { width, height });
  return paintCanvas(width, height + FOOT, (context) => context.drawImage(figure, 0, 0));
}

/** Paints a dark hole in the rock with a light inside. */
const cave = (): Canvas =>
  prop(
    240,
    200,
    (context) => {
      context.fillStyle = gradient(context, [-90, -140], [90, 0], '#8d84a8', '#5a4f80', '#2f2858');
      polygon(
        context,
        [-112, 4],
        [-96, -80],
        [-58, -136],
        [-8, -158],
        [54, -142],
        [98, -84],
        [112, 4],
      );
      context.fill();
      context.fillStyle = gradient(context, [0, -120], [0, 0], '#07040f', '#1c0b3a', '#5a2aa0');
      polygon(context, [-70, 2], [-62, -62], [-34, -104], [6, -116], [44, -98], [68, -50], [74, 2]);
      context.fill();
    },
    (context) => {
      glow(context, [0, -16], 80, [
        [0, 'rgba(214,150,255,.9)'],
        [0.4, 'rgba(150,80,240,.4)'],
        [1, 'rgba(110,50,220,0)'],
      ]);
      for (const x of [-15, 15]) oval(context, { x, y: -66 }, 8, 4, '#ffd24a', x * 0.025);
    },
  );

/** Width of the picture. Phones show its middle 640 pixels, tablets more. */
const MOUNTAIN = 900;
const MIDDLE = MOUNTAIN / 2;
const [LEFT, RIGHT] = [MIDDLE - 188, MIDDLE + 188];

/** Paints the camp's mountain. On the screen `Camp`, a button is placed on each of its buildings. */
export async function paintCamp(): Promise<Canvas> {
  const beast = await dweller('boss_07', 230, 190);
  return paintMountain({
    width: MOUNTAIN,
    height: 1500,
    sky: moods.day,
    ledges: [
      ledge(
        MIDDLE,
        505,
        [
          [-170, -22, pine(2), 0.8],
          [170, -24, pine(7), 0.8],
          [0, 4, hall('宗门'), 0.42],
          [-196, 8, broadTree(MAPLE, 5), 0.5],
          [198, 10, broadTree(MAPLE, 8), 0.5],
        ],
        {
          radiusX: 220,
          radiusY: 56,
          stairs: [
            [MIDDLE, 510],
            [MIDDLE - 2, 620],
            [MIDDLE + 2, 740],
          ],
        },
      ),
      ledge(LEFT, 718, [
        [-104, -16, pine(4), 0.7],
        [0, 0, pagoda(), 0.48],
        [96, 4, bush(GREEN, 3, '#ffd3e0'), 0.7],
      ]),
      ledge(
        RIGHT,
        718,
        [
          [96, -16, broadTree(BLOSSOM, 5), 0.6],
          [0, 0, pavilion(), 0.62],
          [-98, 8, stoneLantern(), 0.7],
        ],
        {
          stairs: [
            [MIDDLE, 730],
            [MIDDLE - 10, 840],
            [MIDDLE + 6, 960],
          ],
        },
      ),
      ledge(LEFT, 928, [
        [-92, -8, tent('#3f7fb8'), 0.6],
        [60, -10, tent('#d09a2a'), 0.6],
        [-16, 6, tent('#b3413a'), 0.72],
      ]),
      ledge(
        RIGHT,
        928,
        [
          [94, -14, crystals('#8fe8ff', '#2f6fc0'), 0.5],
          [-6, 8, beast, 1],
        ],
        {
          stairs: [
            [MIDDLE, 950],
            [MIDDLE + 12, 1060],
            [MIDDLE, 1190],
          ],
        },
      ),
      ledge(
        LEFT,
        1138,
        [
          [-92, -12, banner('青', '#2f7fb8'), 0.7],
          [0, -16, banner('战', '#c8342c'), 0.86],
          [86, -8, banner('天', '#c88a1c'), 0.7],
          [-50, 14, brazier(), 0.6],
          [50, 14, brazier(), 0.6],
        ],
        { land: fire },
      ),
      ledge(
        RIGHT,
        1138,
        [
          [0, -6, cave(), 0.92],
          [-104, 4, crystals('#d49aff', '#5a2a9c'), 0.42],
          [104, 6, crystals('#b07aff', '#3a1a7c'), 0.5],
        ],
        {
          land: ghost,
          stairs: [
            [MIDDLE, 1180],
            [MIDDLE - 8, 1270],
            [MIDDLE, 1420],
          ],
        },
      ),
      ledge(MIDDLE, 1390, [[0, -24, gate('山门'), 0.62]], { radiusX: 240, radiusY: 60 }),
    ],
  });
}

/** Halls of the three camps, each in its own landscape and light. */
const halls = {
  青云宗: {
    sky: moods.day,
    ledges: [
      ledge(
        210,
        430,
        [
          [-150, -20, pine(2), 1],
          [150, -22, pine(7), 1.1],
          [0, 0, hall('青云宗'), 0.44],
          [-176, 10, bush(GREEN, 3), 0.9],
          [176, 10, bush(GREEN, 4), 0.9],
        ],
        {
          radiusX: 230,
          radiusY: 60,
          depth: 300,
          stairs: [
            [210, 436],
            [170, 560],
            [230, 700],
          ],
        },
      ),
      ledge(
        230,
        720,
        [
          [-110, -10, pine(4), 1],
          [110, -8, incenseBurner(), 0.7],
        ],
        { radiusX: 240, radiusY: 64, depth: 300 },
      ),
    ],
  },
  天剑门: {
    sky: moods.dusk,
    light: '#ffd9c8',
    ledges: [
      ledge(
        210,
        430,
        [
          [-150, -20, groundedSword(-0.1, '#ff6a4a'), 2],
          [150, -20, groundedSword(0.1, '#ff6a4a'), 2],
          [0, 0, hall('天剑门'), 0.44],
          [-176, 16, banner('剑', '#c8342c'), 0.8],
          [186, 16, banner('剑', '#c8342c'), 0.8],
        ],
        {
          radiusX: 230,
          radiusY: 60,
          depth: 300,
          land: snow,
          stairs: [
            [210, 436],
            [260, 560],
            [200, 700],
          ],
        },
      ),
      ledge(
        200,
        720,
        [
          [-120, -10, groundedSword(-0.16, '#ffd24a'), 1.5],
          [-56, 16, groundedSword(0.1, '#ffd24a'), 1.2],
          [110, -4, brazier(), 1.1],
        ],
        { radiusX: 240, radiusY: 64, depth: 300, land: snow },
      ),
    ],
  },
  逍遥谷: {
    sky: moods.night,
    light: '#a9b4f0',
    ledges: [
      ledge(
        210,
        430,
        [
          [-130, -26, waterfall('#7fc8f0'), 0.7],
          [130, -26, waterfall('#7fc8f0'), 0.7],
          [0, 0, hall('逍遥谷'), 0.44],
          [-176, 14, broadTree(BLOSSOM, 5), 0.8],
          [180, 14, broadTree(BLOSSOM, 8), 0.8],
        ],
        {
          radiusX: 230,
          radiusY: 60,
          depth: 300,
          stairs: [
            [210, 436],
            [170, 560],
            [230, 700],
          ],
        },
      ),
      ledge(
        220,
        720,
        [
          [-120, -10, bamboo(3), 0.9],
          [120, -10, bamboo(8), 0.9],
          [-50, 18, stoneLantern(), 1],
        ],
        { radiusX: 240, radiusY: 64, depth: 300 },
      ),
    ],
  },
} satisfies Record<string, Pick<Mountain, 'sky' | 'ledges' | 'light'>>;

export const campNames = Object.keys(halls) as (keyof typeof halls)[];

/** Paints a tall card with a camp's hall and name. */
export function paintHall(name: keyof typeof halls): Canvas {
  const picture = paintMountain({ width: 420, height: 900, sun: [0.5, 0.24], ...halls[name] });
  const context = picture.getContext('2d');
  [...name].forEach((character, index) => {
    writeWords(
      context,
      character,
      { x: 210 + (index - 1) * 112, y: 130 },
      { size: 104, edge: '#1c2450', fill: ['#ffffff', '#fff0b8', '#f0b94a'] },
    );
  });
  return picture;
}

/** Paints the hall of a camp from nearby, for the top of the camp's screen. */
export function paintCourt(name: keyof typeof halls): Canvas {
  const { ledges, ...land } = halls[name];
  const [{ stairs, centre, ...court }] = ledges as [Ledge];
  return paintMountain({
    width: 640,
    height: 560,
    sun: [0.5, 0.3],
    ...land,
    ledges: [{ ...court, centre: [320, centre[1]] }],
  });
}
