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
import { guest } from '../speakers';

const [WIDTH, HEIGHT] = [560, 330];
const SHADOW = '#2a1638';

/** Person or animal that the hero meets: its distance from the centre of the island, and its height in pixels */
interface Host {
  name: string;
  left: number;
  height: number;
  isMirrored?: boolean;
  /** Whether only a dark outline is visible, because the enemy depends on the hero's progress. */
  isShadow?: boolean;
}

export interface Encounter {
  mood: Mood;
  /** Objects on the island. */
  things: () => readonly Thing[];
  host?: Host;
}

/** Pictures of the places where a hero has encounters */
export const encounterPictures = {
  pavilion: {
    mood: 'day',
    things: () => [
      [0, 0, pavilion(), 0.8],
      [-170, -8, pine(2), 0.8],
    ],
    host: { name: 'hermit', left: 105, height: 145, isMirrored: true },
  },
  wishingTree: {
    mood: 'dusk',
    things: () => [
      [0, 0, wishingTree(), 0.62],
      [170, 6, bush(MAPLE, 5), 0.9],
    ],
  },
  stele: {
    mood: 'snow',
    things: () => [
      [0, 0, stele('悟道'), 1.1],
      [-150, -6, pine(7), 0.8],
    ],
  },
  tent: {
    mood: 'night',
    things: () => [
      [0, 0, tent('#b3413a'), 1.1],
      [-150, 6, stoneLantern(), 0.9],
    ],
    host: { name: 'merchant', left: 130, height: 145, isMirrored: true },
  },
  campfire: {
    mood: 'night',
    things: () => [
      [0, 10, campfire(), 1.3],
      [160, -8, pine(5), 0.9],
    ],
    host: { name: 'pet_01', left: -120, height: 115 },
  },
  sword: {
    mood: 'fire',
    things: () => [[0, 4, groundedSword(0.1, '#d8322f'), 1.8]],
  },
  waterfall: {
    mood: 'day',
    things: () => [
      [0, 0, waterfall(), 0.8],
      [170, 0, bush(GREEN, 4), 1],
    ],
    host: { name: 'boy', left: -170, height: 95 },
  },
  bamboo: {
    mood: 'dawn',
    things: () => [
      [-130, -4, bamboo(3), 0.9],
      [-20, -10, bamboo(7), 0.9],
      [110, 0, bamboo(9), 0.9],
    ],
  },
  crystals: {
    mood: 'night',
    things: () => [[0, 6, crystals('#9fe8ff', '#2f6fb8'), 1.4]],
    host: { name: 'monster_42', left: -150, height: 130 },
  },
  incense: {
    mood: 'dusk',
    things: () => [
      [0, 6, incenseBurner(), 1],
      [-170, -4, broadTree(MAPLE, 5), 0.7],
    ],
  },
  lantern: {
    mood: 'night',
    things: () => [
      [0, 6, stoneLantern(), 1.6],
      [150, 0, broadTree(BLOSSOM, 5), 0.7],
    ],
  },
  pagoda: {
    mood: 'dawn',
    things: () => [
      [0, 4, pagoda(), 0.58],
      [160, 0, broadTree(BLOSSOM, 15), 0.7],
    ],
    host: { name: 'monk', left: -130, height: 145 },
  },
  ambush: {
    mood: 'dusk',
    things: () => [
      [-170, -6, broadTree(MAPLE, 5), 0.7],
      [160, -8, pine(5), 0.9],
    ],
    host: { name: 'boss_06', left: 0, height: 190, isShadow: true },
  },
  drinker: {
    mood: 'dawn',
    things: () => [
      [-150, -8, bamboo(3), 0.9],
      [150, -8, bamboo(9), 0.9],
    ],
    host: { name: 'robe_02_0', left: 0, height: 160 },
  },
  pilgrim: {
    mood: 'dusk',
    things: () => [[-60, 0, incenseBurner(), 0.9]],
    host: { name: 'merchant', left: 110, height: 130, isMirrored: true },
  },
} satisfies Record<string, Encounter>;

export type EncounterPicture = keyof typeof encounterPictures;

export async function paintEncounter({ mood, things, host }: Encounter): Promise<Canvas> {
  const isle = paintIsle({
    width: WIDTH,
    height: HEIGHT,
    ground: { centre: [WIDTH / 2, 250], radiusX: 250, radiusY: 40, depth: 90 },
    things: [...things(), ...(host ? [await placed(host)] : [])],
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

async function placed({ name, left, height, isMirrored, isShadow }: Host): Promise<Thing> {
  const figure = await guest(name, height, isMirrored);
  if (isShadow) {
    const context = figure.getContext('2d');
    context.globalCompositeOperation = 'source-atop';
    context.fillStyle = SHADOW;
    context.fillRect(0, 0, figure.width, figure.height);
  }
  return [left, 16, figure, 1];
}
