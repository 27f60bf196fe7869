import type { Canvas } from '@napi-rs/canvas';
import { pagoda, pavilion, stoneLantern } from '../../maps/props/buildings';
import {
  campfire,
  groundedSword,
  incenseBurner,
  stele,
  tent,
  wishingTree,
} from '../../maps/props/landmarks';
import { crystals, waterfall } from '../../maps/props/stones';
import { BLOSSOM, bamboo, broadTree, bush, GREEN, MAPLE, pine } from '../../maps/props/trees';
import { paintIsle, type Thing } from '../places/isle';
import { type Mood, paintLandscape, viewOf } from '../places/landscape';

const [WIDTH, HEIGHT] = [560, 330];

/** Pictures of the places where a hero has encounters: the time of day, and the objects on an island. */
export const encounterPictures = {
  pavilion: [
    'day',
    () => [
      [0, 0, pavilion(), 0.8],
      [-170, -8, pine(2), 0.8],
    ],
  ],
  wishingTree: [
    'dusk',
    () => [
      [0, 0, wishingTree(), 0.62],
      [170, 6, bush(MAPLE, 5), 0.9],
    ],
  ],
  stele: [
    'snow',
    () => [
      [0, 0, stele('悟道'), 1.1],
      [-150, -6, pine(7), 0.8],
    ],
  ],
  tent: [
    'night',
    () => [
      [0, 0, tent('#b3413a'), 1.1],
      [-150, 6, stoneLantern(), 0.9],
    ],
  ],
  campfire: [
    'night',
    () => [
      [0, 10, campfire(), 1.3],
      [160, -8, pine(5), 0.9],
    ],
  ],
  sword: ['fire', () => [[0, 4, groundedSword(0.1, '#d8322f'), 1.8]]],
  waterfall: [
    'day',
    () => [
      [0, 0, waterfall(), 0.8],
      [170, 0, bush(GREEN, 4), 1],
    ],
  ],
  bamboo: [
    'dawn',
    () => [
      [-130, -4, bamboo(3), 0.9],
      [-20, -10, bamboo(7), 0.9],
      [110, 0, bamboo(9), 0.9],
    ],
  ],
  crystals: ['night', () => [[0, 6, crystals('#9fe8ff', '#2f6fb8'), 1.4]]],
  incense: [
    'dusk',
    () => [
      [0, 6, incenseBurner(), 1],
      [-170, -4, broadTree(MAPLE, 5), 0.7],
    ],
  ],
  lantern: [
    'night',
    () => [
      [0, 6, stoneLantern(), 1.6],
      [150, 0, broadTree(BLOSSOM, 5), 0.7],
    ],
  ],
  pagoda: [
    'dawn',
    () => [
      [0, 4, pagoda(), 0.58],
      [160, 0, broadTree(BLOSSOM, 15), 0.7],
    ],
  ],
} satisfies Record<string, readonly [mood: Mood, things: () => readonly Thing[]]>;

export type EncounterPicture = keyof typeof encounterPictures;

export function paintEncounter(name: EncounterPicture): Canvas {
  const [mood, things] = encounterPictures[name];
  const isle = paintIsle({
    width: WIDTH,
    height: HEIGHT,
    ground: { centre: [WIDTH / 2, 250], radiusX: 250, radiusY: 40, depth: 90 },
    things: things() as readonly Thing[],
  });
  return paintLandscape({
    width: WIDTH,
    height: HEIGHT,
    ...viewOf(mood),
    sun: [0.5, 0.4],
    horizon: 0.6,
    seed: 3,
    middle: (context) => context.drawImage(isle, 0, 0),
  });
}
