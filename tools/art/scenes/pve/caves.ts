import type { Canvas } from '@napi-rs/canvas';
import type { Context } from '../../common/canvas';
import { heapedCloud } from '../../common/clouds';
import { fade } from '../../common/colours';
import { rimOf } from '../../maps/cliffs';
import { pagoda, pavilion } from '../../maps/props/buildings';
import { burntHouse, grave } from '../../maps/props/dwellings';
import { brazier, groundedSword, incenseBurner } from '../../maps/props/landmarks';
import { colossus, column, moonGate, ribs, skull, totem } from '../../maps/props/relics';
import { crystals, rock, waterfall } from '../../maps/props/stones';
import { BLOSSOM, bamboo, broadTree, bush, MAPLE, pine } from '../../maps/props/trees';
import { cactus, deadTree, heap, palm, reeds } from '../../maps/props/wilds';
import { fallenStar, iceSpire, lightningRod, mushrooms, volcano } from '../../maps/props/wonders';
import { glow, polygon } from '../../maps/shapes';
import { seededRandom } from '../../random';
import { paintIsle, type Thing } from '../places/isle';

const SIZE = 260;
const GROUND = { centre: [SIZE / 2, 184], radiusX: 106, radiusY: 36, depth: 76 } as const;

interface Cave {
  /** Returns the objects on the island, which match the cave's name. */
  things: () => readonly Thing[];
  /** Colour that covers the grass, such as that of sand or snow. */
  soil?: string;
  pool?: string;
  light?: string;
  clouds?: true;
}

/** Caves of the tower from bottom to top, each shown as a small island. `content/` names them in the same order. */
const caves: readonly Cave[] = [
  {
    clouds: true,
    things: () => [
      [0, 0, pavilion(), 0.58],
      [78, 8, bush(BLOSSOM, 2), 0.5],
    ],
  },
  {
    things: () => [
      [-68, -8, pine(2), 0.72],
      [-18, -16, pine(5), 0.82],
      [40, -8, pine(9), 0.78],
      [82, 6, pine(3), 0.5],
      [4, 22, rock(4, 0.5), 0.7],
    ],
  },
  {
    pool: '#4cc4e0',
    things: () => [
      [-4, -14, waterfall(), 0.56],
      [80, 12, reeds(3), 0.7],
      [-82, 12, reeds(6), 0.6],
    ],
  },
  {
    light: '#ff9ab8',
    things: () => [
      [-50, -4, broadTree(BLOSSOM, 5), 0.78],
      [44, -10, broadTree(MAPLE, 8), 0.74],
      [0, 22, bush(BLOSSOM, 4), 0.5],
    ],
  },
  {
    things: () => [
      [-72, 0, bamboo(2), 0.6],
      [-34, -12, bamboo(4), 0.72],
      [6, -16, bamboo(7), 0.76],
      [46, -10, bamboo(9), 0.7],
      [82, 2, bamboo(5), 0.56],
    ],
  },
  {
    soil: '#5a4a9a',
    light: '#8fd8ff',
    things: () => [
      [0, 6, fallenStar('#8fe0ff'), 0.62],
      [-78, 4, crystals('#c8f0ff', '#4a6ae0'), 0.4],
    ],
  },
  {
    pool: '#b8d0f8',
    light: '#f0d0ff',
    things: () => [
      [0, -12, moonGate('#e8e0f4', '#c8e8ff'), 0.52],
      [-74, 8, bush(BLOSSOM, 3, '#ffe0f0'), 0.66],
      [76, 8, bush(BLOSSOM, 6, '#ffe0f0'), 0.66],
    ],
  },
  {
    soil: '#6a2418',
    light: '#ff7a2a',
    things: () => [
      [0, 0, volcano(), 0.5],
      [-80, 10, brazier(), 0.6],
      [80, 10, brazier(), 0.6],
    ],
  },
  {
    soil: '#d8f0ff',
    light: '#a8e8ff',
    things: () => [
      [0, -8, iceSpire(), 0.5],
      [-66, 4, crystals('#f0fcff', '#5aa8e8'), 0.6],
      [66, 6, crystals('#f0fcff', '#5aa8e8'), 0.54],
    ],
  },
  {
    soil: '#e8c078',
    things: () => [
      [-20, -10, heap('#f4d89a', '#b8843c', 3), 0.8],
      [56, -2, palm(4), 0.64],
      [-78, 6, cactus(2), 0.6],
      [20, 20, skull(), 0.4],
    ],
  },
  {
    soil: '#3a3a6a',
    light: '#a8b0ff',
    things: () => [
      [0, -4, lightningRod(), 0.62],
      [-70, 4, rock(5, 0.8), 0.8],
      [70, 6, rock(8, 0.7), 0.8],
    ],
  },
  {
    soil: '#7a7468',
    things: () => [
      [-60, 0, groundedSword(-0.2, '#c8323a', 1.1), 0.7],
      [-14, -12, groundedSword(0.1, '#3a6ac8', 1.3), 0.85],
      [36, -2, groundedSword(-0.1, '#c8963a', 1.2), 0.76],
      [78, 8, groundedSword(0.3, '#6a3ac8'), 0.6],
    ],
  },
  {
    soil: '#3a4a48',
    light: '#6affc0',
    things: () => [
      [-52, 0, grave(2), 0.7],
      [8, -14, deadTree('#4a4058', 3), 0.64],
      [62, 4, grave(5), 0.66],
    ],
  },
  {
    soil: '#5a1c18',
    light: '#ff4a2a',
    things: () => [
      [0, -12, burntHouse(3), 0.6],
      [-74, 10, brazier(), 0.7],
      [74, 10, brazier(), 0.7],
    ],
  },
  {
    soil: '#c8b898',
    things: () => [
      [0, -12, ribs(), 0.72],
      [-62, 14, skull(), 0.42],
      [66, 16, skull(), 0.34],
    ],
  },
  {
    soil: '#4a3a7a',
    light: '#d0a0ff',
    things: () => [
      [-40, -6, mushrooms('#c870ff', 2), 0.66],
      [44, 0, mushrooms('#5ad8e8', 5), 0.56],
    ],
  },
  {
    soil: '#a89880',
    things: () => [
      [0, -8, colossus(), 0.5],
      [-80, 8, totem('相', '#8a5ac8'), 0.46],
      [80, 8, totem('相', '#8a5ac8'), 0.46],
    ],
  },
  {
    soil: '#b8a8b8',
    things: () => [
      [-70, -4, column(120), 0.7],
      [-24, -14, column(170), 0.7],
      [30, -14, column(150), 0.7],
      [74, 0, column(80), 0.7],
    ],
  },
  {
    light: '#ffe9a0',
    things: () => [
      [0, -4, incenseBurner(), 0.8],
      [-74, 4, pine(4), 0.56],
      [76, 4, pine(7), 0.56],
    ],
  },
  {
    clouds: true,
    light: '#ffd860',
    things: () => [
      [0, -4, pagoda(), 0.42],
      [-74, 8, broadTree(BLOSSOM, 4), 0.5],
      [76, 8, broadTree(BLOSSOM, 9), 0.46],
    ],
  },
];

export const caveNumbers = caves.map((_, index) => index + 1);

export function paintCave(number: number): Canvas {
  const { things, soil, pool, light, clouds } = caves[number - 1]!;
  const [x, y] = GROUND.centre;
  const floor = (context: Context) => {
    context.save();
    polygon(context, ...rimOf(GROUND));
    context.clip();
    if (soil) fill(context, fade(soil, 0.82));
    if (pool) {
      context.beginPath();
      context.ellipse(x, y + 12, 74, 19, 0, 0, 2 * Math.PI);
      context.fillStyle = pool;
      context.fill();
      context.lineWidth = 3;
      context.strokeStyle = 'rgba(255,255,255,.8)';
      context.stroke();
    }
    context.restore();
    if (light)
      glow(context, [x, y - 50], 110, [
        [0, fade(light, 0.75)],
        [1, fade(light, 0)],
      ]);
  };
  const picture = paintIsle({
    width: SIZE,
    height: SIZE,
    ground: GROUND,
    things: things().map(shrink),
    floor,
  });
  if (clouds) {
    const context = picture.getContext('2d');
    const bank = heapedCloud(seededRandom(7), 150, 52, { light: '#ffffff', shade: '#c8d4f0' });
    context.drawImage(bank, 0, 150);
    context.drawImage(bank, 124, 166);
  }
  return picture;
}

/** Makes the objects of a cave smaller, so that the highest ones fit into the picture. */
const shrink = ([left, down, thing, size]: Thing): Thing => [0.94 * left, down, thing, 0.86 * size];

function fill(context: Context, colour: string): void {
  context.fillStyle = colour;
  context.fillRect(0, 0, SIZE, SIZE);
}
