import type { Canvas } from '@napi-rs/canvas';
import { abyss, desert, feast, fire, forest, ghost, type Mood, marsh, snow } from './moods';
import type { MapId } from './places';
import { lanternPole, stoneLantern } from './props/buildings';
import { banner, brazier, groundedSword } from './props/landmarks';
import { claws, column, totem } from './props/relics';
import { crystals } from './props/stones';
import { AUTUMN, BLOSSOM, type Leaves, MAPLE, OLIVE, PINE } from './props/trees';
import { lightningRod } from './props/wonders';

/** The yard of a temple, where the lords of a land are fought. */
export interface Yard {
  mood: Mood;
  /** Over the door of its hall. */
  hall: string;
  /** Slabs are of these two tones; without them the ground is bare. */
  slabs?: readonly [string, string];
  trees: readonly Leaves[];
  pines: Leaves;
  /** What lines the way to the hall, and the colour of the runner that lies on it. */
  guard: () => Canvas;
  guardSize?: number;
  runner: string;
  /** Red ones of paper hang on poles where others are of stone. */
  hasLanterns?: boolean;
  /** The light of the day, from the hall to the gate. */
  light: readonly [string, string, string];
}

const SLABS = ['#c9bfb8', '#a39cae'] as const;
const DUSK = ['#c9b2dc', '#ffe3cf', '#e8c6d8'] as const;
const NOON = ['#fff6e0', '#ffffff', '#f0f4ff'] as const;

/** One line a land. */
export const yards = {
  '1421': {
    mood: forest,
    hall: '伏魔殿',
    slabs: SLABS,
    trees: [MAPLE, AUTUMN],
    pines: PINE,
    guard: brazier,
    runner: '#a83a3a',
    light: DUSK,
  },
  '1431': {
    mood: forest,
    hall: '青云台',
    trees: [forest.woods[0]![0]!, OLIVE],
    pines: PINE,
    guard: () => banner('青', '#2f7fa8'),
    runner: '#3a8a98',
    light: NOON,
  },
  '1432': {
    mood: ghost,
    hall: '幽冥殿',
    slabs: ['#8f98a8', '#5f6a88'],
    trees: [ghost.woods[0]![0]!, ghost.woods[1]![0]!],
    pines: ghost.pines,
    guard: stoneLantern,
    runner: '#4a4a8a',
    light: ['#8a8ad0', '#c0e0d8', '#9a90c8'],
  },
  '1433': {
    mood: fire,
    hall: '焚天殿',
    slabs: ['#7a4a4a', '#4a3040'],
    trees: [fire.woods[0]![0]!, fire.woods[1]![0]!],
    pines: fire.pines,
    guard: () => claws('#5a2a34', '#ff8a3a'),
    guardSize: 0.6,
    runner: '#c8502a',
    light: ['#ff9a7a', '#ffd0a8', '#d88a9a'],
  },
  '1434': {
    mood: snow,
    hall: '寒霜殿',
    trees: [snow.woods[0]![0]!],
    pines: snow.pines,
    guard: () => crystals('#c8f4ff', '#5aa8e0'),
    runner: '#6aa8d8',
    light: ['#c8dcff', '#ffffff', '#d8e4ff'],
  },
  '1435': {
    mood: desert,
    hall: '沉沙殿',
    trees: [desert.woods[0]![0]!, desert.woods[2]![0]!],
    pines: desert.pines,
    guard: () => column(150, '#e0b078'),
    runner: '#c8783a',
    light: ['#ffe0a8', '#fff8e0', '#ffd8b0'],
  },
  '1436': {
    mood: marsh,
    hall: '惊雷殿',
    slabs: ['#9ab8a8', '#5f8a90'],
    trees: [marsh.woods[0]![0]!, marsh.woods[1]![0]!],
    pines: marsh.pines,
    guard: lightningRod,
    runner: '#3a5ac8',
    light: ['#8fb0e8', '#e0f4ff', '#a8c0e0'],
  },
  '1437': {
    mood: forest,
    hall: '万妖殿',
    slabs: ['#c88a8a', '#8f5a7a'],
    trees: [BLOSSOM, MAPLE],
    pines: PINE,
    guard: () => totem('妖', '#c8402a'),
    runner: '#8a3a9a',
    light: ['#a88ae0', '#ffc8e8', '#c89ae0'],
  },
  '1438': {
    mood: snow,
    hall: '天墟殿',
    slabs: ['#fff4d8', '#d8c8e8'],
    trees: [AUTUMN],
    pines: snow.pines,
    guard: () => groundedSword(0.1, '#d8322f', 1.8),
    runner: '#c89a3a',
    light: ['#ffe8b8', '#fffaf0', '#e0d8ff'],
  },
  '1439': {
    mood: abyss,
    hall: '深渊',
    slabs: ['#5a4a78', '#2f2650'],
    trees: [abyss.woods[0]![0]!],
    pines: abyss.pines,
    guard: () => crystals('#d8a0ff', '#5a1ab0'),
    runner: '#7a3ad0',
    light: ['#5a3a9a', '#b08ae8', '#4a3a8a'],
  },
  '1440': {
    mood: feast,
    hall: '瑞兽台',
    slabs: ['#b08a98', '#6f5478'],
    trees: [MAPLE, BLOSSOM],
    pines: feast.pines,
    guard: lanternPole,
    runner: '#d8402a',
    light: ['#7a5ab8', '#ffc0a8', '#5a4aa0'],
    hasLanterns: true,
  },
} satisfies Partial<Record<MapId, Yard>>;
