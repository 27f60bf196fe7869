import type { Canvas } from '@napi-rs/canvas';
import { abyss, desert, feast, fire, forest, ghost, type Mood, marsh, snow } from './moods';
import type { MapId } from './places';
import { lanternPole, stoneLantern } from './props/buildings';
import { clayHouse, grave } from './props/dwellings';
import { banner, brazier, groundedSword } from './props/landmarks';
import { claws, colossus, column, moonGate, skull, totem } from './props/relics';
import { crystals, rock } from './props/stones';
import { AUTUMN, BLOSSOM, broadTree, type Leaves, MAPLE, OLIVE, PINE } from './props/trees';
import { cactus, deadTree, heap, palm, reeds } from './props/wilds';
import { fallenStar, iceSpire, lightningRod, mushrooms, volcano } from './props/wonders';
import type { Sea } from './sea';
import { ripples, rubble, type Texture } from './textures';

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
  /** Terraces in place of one yard between walls; around them is this, or this grows there. */
  isRound?: boolean;
  /** Stands on both sides of the way between two terraces. */
  sight?: () => Canvas;
  hasBoards?: boolean;
  sea?: Sea;
  texture?: Texture;
  woods?: () => readonly Canvas[];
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
    isRound: true,
    texture: rubble('#8a98a8', 'rgba(30,20,60,.4)'),
    woods: () => [grave(2), grave(5), deadTree('#6a6078', 3), grave(8)],
    sight: () => moonGate('#5a5078', '#5fe0b8'),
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
    isRound: true,
    sea: {
      near: '#ec9440',
      far: '#b8402a',
      foam: '#ffd880',
      kind: 'lava',
      drop: 70,
      rock: ['#7a4a50', '#2c1424'],
    },
    woods: () => [volcano(), rock(8, 1.2, fire.woods[1]![0]), claws('#4a2c38', '#ff9a3a')],
    sight: volcano,
  },
  '1434': {
    mood: snow,
    hall: '寒霜殿',
    trees: [snow.woods[0]![0]!],
    pines: snow.pines,
    guard: () => crystals('#c8f4ff', '#5aa8e0'),
    runner: '#6aa8d8',
    light: ['#c8dcff', '#ffffff', '#d8e4ff'],
    isRound: true,
    slabs: ['#c0dcf0', '#94b8dc'],
    sea: {
      near: '#a8dcf4',
      far: '#5a94d0',
      foam: '#ffffff',
      kind: 'ice',
      drop: 60,
      rock: ['#d8ecff', '#5a88c0'],
    },
    woods: () => [iceSpire(), crystals('#c8f4ff', '#5aa8e0'), heap('#f4faff', '#b4cce8', 5)],
    sight: iceSpire,
  },
  '1435': {
    mood: desert,
    hall: '沉沙殿',
    trees: [desert.woods[0]![0]!, desert.woods[2]![0]!],
    pines: desert.pines,
    guard: () => column(150, '#e0b078'),
    runner: '#c8783a',
    light: ['#ffe0a8', '#fff8e0', '#ffd8b0'],
    isRound: true,
    texture: ripples('rgba(255,246,206,.75)', 'rgba(176,112,66,.4)'),
    woods: () => [palm(3), clayHouse('#e0b078', 3), cactus(4), heap('#f4dca0', '#c8925c', 4)],
    sight: colossus,
  },
  '1436': {
    mood: marsh,
    hall: '惊雷殿',
    slabs: ['#b8a88a', '#8a8470'],
    trees: [marsh.woods[0]![0]!, marsh.woods[1]![0]!],
    pines: marsh.pines,
    guard: lightningRod,
    runner: '#3a5ac8',
    light: ['#8fb0e8', '#e0f4ff', '#a8c0e0'],
    isRound: true,
    sea: {
      near: '#4a80b8',
      far: '#2c3c88',
      foam: '#e8f8ff',
      kind: 'waves',
      drop: 60,
      rock: ['#7a9098', '#243858'],
    },
    woods: () => [reeds(3), crystals('#a8d8ff', '#5a4ae0'), reeds(8)],
    sight: () => totem('蛟', '#2f9aa8'),
    hasBoards: true,
  },
  '1437': {
    mood: forest,
    hall: '万妖殿',
    slabs: ['#c09088', '#946a70'],
    trees: [BLOSSOM, MAPLE],
    pines: PINE,
    guard: () => totem('妖', '#c8402a'),
    runner: '#8a3a9a',
    light: ['#a88ae0', '#ffc8e8', '#c89ae0'],
    isRound: true,
    woods: () => [mushrooms('#e05ac0', 2), mushrooms('#5a8af0', 5), broadTree(BLOSSOM, 6)],
    sight: skull,
    hasBoards: true,
  },
  '1438': {
    mood: snow,
    hall: '天墟殿',
    slabs: ['#e4d8c0', '#c0b0cc'],
    trees: [AUTUMN],
    pines: snow.pines,
    guard: () => groundedSword(0.1, '#d8322f', 1.8),
    runner: '#c89a3a',
    light: ['#ffe8b8', '#fffaf0', '#e0d8ff'],
    isRound: true,
    sea: {
      near: '#9cc0f0',
      far: '#6a88d0',
      foam: '#ffffff',
      kind: 'abyss',
      drop: 170,
      rock: ['#f0dcc0', '#6a6ab0'],
    },
    woods: () => [heap('#ffffff', '#c8dcf8', 3), heap('#ffffff', '#d0e0ff', 7)],
    sight: () => fallenStar('#ffb04a'),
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
    isRound: true,
    sea: {
      near: '#4a2a90',
      far: '#140830',
      foam: '#c08aff',
      kind: 'abyss',
      drop: 170,
      rock: ['#6a58a0', '#1c1040'],
    },
    woods: () => [crystals('#d8a0ff', '#5a1ab0'), claws('#3a2a5a', '#e07aff')],
    sight: () => claws('#3a2a5a', '#e07aff'),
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
