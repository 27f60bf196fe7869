import type { Context } from '../../common/canvas';
import { mix } from '../../common/colours';
import { gradient, oval } from '../../common/shapes';
import { gate, lanternPole, pagoda, pavilion, stoneLantern } from '../../maps/props/buildings';
import { anvil, furnace, hay, scrollShelf, stall, weaponRack } from '../../maps/props/furniture';
import { boat, watchtower } from '../../maps/props/harbour';
import {
  banner,
  brazier,
  campfire,
  groundedSword,
  incenseBurner,
  stele,
  tent,
  wishingTree,
} from '../../maps/props/landmarks';
import { claws, column, moonGate, ribs, skull } from '../../maps/props/relics';
import { crystals } from '../../maps/props/stones';
import { BLOSSOM, bamboo, broadTree } from '../../maps/props/trees';
import { fallenStar, iceSpire, mushrooms } from '../../maps/props/wonders';
import { Scenery } from '../../maps/Scenery';
import { seededRandom } from '../../random';
import { hoard } from './heaps';
import type { Thing } from './isle';

interface Backdrop {
  ground: string;
  /**
   * Objects on the hill, with their horizontal distance from its centre, and their distance from the lower edge of a
   * picture that is 720 wide.
   */
  things(): readonly Thing[] | Promise<readonly Thing[]>;
}

/** Backgrounds of banners and posters, one a line. */
const backdrops = {
  forge: {
    ground: '#6a4a50',
    things: () => [
      [250, -60, furnace(), 0.42],
      [96, -52, weaponRack(), 0.6],
      [-60, -34, anvil(), 0.6],
    ],
  },
  market: {
    ground: '#b98a5a',
    things: () => [
      [270, -56, stall(190), 0.9],
      [70, -60, tent('#d8902a'), 0.95],
      [-110, -56, lanternPole(), 0.8],
      [-300, -50, tent('#2f8f8f'), 0.8],
    ],
  },
  harbour: {
    ground: '#3aa4cc',
    things: () => [
      [262, -50, boat('#a8503a', '#f4f0e0'), 0.66],
      [-20, -66, watchtower('#f4ead8', true), 0.52],
      [-250, -50, boat('#4a6a8a', '#ffd88a'), 0.42],
    ],
  },
  camp: {
    ground: '#7aa860',
    things: () => [
      [270, -50, tent('#b3413a'), 1.1],
      [80, -56, tent('#3f8a7a'), 0.95],
      [-40, -46, campfire(), 0.9],
      [-290, -50, banner('猎', '#2f6f8a'), 0.9],
    ],
  },
  lair: {
    ground: '#4a2a3c',
    things: () => [
      [270, -50, claws('#5a2a44', '#ff8a4a'), 0.8],
      [66, -56, skull(), 0.7],
      [-120, -52, ribs(), 0.55],
    ],
  },
  ruins: {
    ground: '#a08c88',
    things: () => [
      [290, -46, column(190), 1],
      [200, -62, column(120), 0.9],
      [70, -58, stele('秘境'), 0.95],
      [-60, -56, column(150), 0.8],
      [-300, -50, column(90), 0.9],
    ],
  },
  duel: {
    ground: '#c8a890',
    things: () => [
      [296, -50, banner('斗', '#c8402a'), 1.1],
      [110, -62, banner('斗', '#2f6f9a'), 0.95],
      [206, -66, gate('论剑'), 0.6],
      [0, -48, brazier(), 0.9],
    ],
  },
  library: {
    ground: '#8a5a48',
    things: () => [
      [268, -56, scrollShelf(150, 300, 5, 2), 0.85],
      [100, -60, scrollShelf(150, 300, 5, 5), 0.85],
      [-40, -44, incenseBurner(), 0.55],
    ],
  },
  vault: {
    ground: '#a8603a',
    things: async () => [
      [250, -44, await hoard(270, { ingots: 22, coins: 30, gems: 6, chests: 1 }), 1],
      [60, -54, await hoard(180, { ingots: 14, coins: 20 }), 1],
      [-290, -44, column(150, '#f0c878'), 0.9],
    ],
  },
  stars: {
    ground: '#4a3f8c',
    things: () => [
      [230, -56, moonGate('#6a5ab0', '#8fd8ff'), 0.78],
      [-10, -50, fallenStar('#ffe27a'), 0.5],
      [-290, -46, crystals('#8fe8ff', '#3a5ac8'), 0.6],
    ],
  },
  grove: {
    ground: '#7fba6a',
    things: () => [
      [250, -50, wishingTree(), 0.62],
      [40, -58, broadTree(BLOSSOM, 5), 0.8],
      [-310, -48, broadTree(BLOSSOM, 15), 0.8],
    ],
  },
  mushrooms: {
    ground: '#7a54a8',
    things: () => [
      [262, -50, mushrooms('#e05ac0'), 0.85],
      [70, -58, mushrooms('#5a8af0', 3), 0.7],
      [-300, -50, mushrooms('#5ac8b0', 5), 0.6],
    ],
  },
  ice: {
    ground: '#b8dcf0',
    things: () => [
      [262, -48, iceSpire(), 0.66],
      [70, -56, crystals('#c8f4ff', '#5aa8e0'), 0.8],
      [-300, -48, iceSpire(), 0.42],
    ],
  },
  gems: {
    ground: '#5a5a8a',
    things: () => [
      [276, -48, crystals('#ff9ad0', '#b02a7a'), 1],
      [110, -58, crystals('#8ff0c8', '#1f8a6a'), 0.9],
      [-40, -50, crystals('#ffe08a', '#c8701a'), 0.7],
    ],
  },
  stable: {
    ground: '#d0a468',
    things: () => [
      [262, -58, stall(190), 1],
      [70, -44, hay(180, 2), 0.8],
      [-290, -50, hay(160, 4), 0.7],
    ],
  },
  palace: {
    ground: '#d8c8c0',
    things: () => [
      [268, -56, pagoda(), 0.58],
      [70, -62, pavilion(), 0.66],
      [-60, -46, stoneLantern(), 0.9],
    ],
  },
  swords: {
    ground: '#9a6a60',
    things: () => [
      [280, -50, groundedSword(0.16, '#d8322f', 2.2), 0.9],
      [160, -62, groundedSword(-0.14, '#4aa0d8', 1.6), 0.9],
      [40, -54, groundedSword(0.1, '#f0c04a', 1.5), 0.9],
      [-300, -50, groundedSword(-0.2, '#d8322f', 1.3), 0.9],
    ],
  },
  bamboo: {
    ground: '#6fae8a',
    things: () => [
      [290, -50, bamboo(3), 1],
      [180, -60, bamboo(7), 1],
      [60, -54, incenseBurner(), 0.6],
      [-310, -50, bamboo(9), 0.9],
    ],
  },
} satisfies Record<string, Backdrop>;

export type BackdropName = keyof typeof backdrops;

/**
 * Paints a hill with objects in the foreground of a landscape. If the picture has a word at the left, no objects are
 * placed behind it.
 */
export async function paintBackdrop(
  context: Context,
  name: BackdropName,
  word = '',
): Promise<void> {
  const { width, height } = context.canvas;
  const { ground, things }: Backdrop = backdrops[name];
  const scale = width / 720;
  const foot = height / scale;
  const scenery = new Scenery(seededRandom(5));
  for (const [left, down, thing, size] of await things()) {
    if (word && left < 0) continue;
    scenery.add(thing, 360 + left, foot + down, { size, shadow: 0.36 });
  }
  context.save();
  context.scale(scale, scale);
  const light = mix(ground, '#fff4d8', 0.35);
  const shades = gradient(context, [0, foot - 116], [0, foot], light, ground);
  oval(context, { x: 360, y: foot + 120 }, 760, 226, shades);
  scenery.paint(context, () => false);
  context.restore();
}
