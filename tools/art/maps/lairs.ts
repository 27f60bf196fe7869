import type { Canvas } from '@napi-rs/canvas';
import type { Context } from '../common/canvas';
import { fade, GOLD } from '../common/colours';
import { abyss, desert, feast, fire, forest, ghost, type Mood, marsh, snow } from './moods';
import type { LairId } from './places';
import { lanternPole, pagoda, screenWall, stoneLantern } from './props/buildings';
import { clayHouse, grave, house, marketStall } from './props/dwellings';
import {
  anvil,
  furnace,
  hay,
  scrollShelf,
  stall,
  teaTable,
  throne,
  weaponRack,
} from './props/furniture';
import { marketGate, poleGate, shardGate, totemGate } from './props/gates';
import { boat, watchtower } from './props/harbour';
import {
  banner,
  brazier,
  campfire,
  groundedSword,
  incenseBurner,
  stele,
  tent,
  wishingTree,
} from './props/landmarks';
import { claws, colossus, column, moonGate, skull, totem } from './props/relics';
import { hoard, silks } from './props/riches';
import { crystals, rock, waterfall } from './props/stones';
import {
  AUTUMN,
  BLOSSOM,
  bamboo,
  broadTree,
  bush,
  GREEN,
  JADE,
  MAPLE,
  OLIVE,
  pine,
} from './props/trees';
import { cactus, deadTree, heap, palm, reeds } from './props/wilds';
import { fallenStar, iceSpire, lightningRod, mushrooms, volcano } from './props/wonders';
import type { Sea } from './sea';
import type { Point } from './shapes';
import { ripples, rubble, type Texture } from './textures';

export interface Room {
  wall: string;
  post: string;
  /** Its walls are rock. */
  isCave?: boolean;
}

/** What a place for one fight looks like. */
export interface Lair {
  mood: Mood;
  /** Stands behind who is fought, and tells at a glance where one is. */
  sight: () => Canvas;
  sightHeight?: number;
  /** On both sides of it. */
  pair: () => Canvas;
  pairHeight?: number;
  /** On the rim of the floor. */
  guard: () => Canvas;
  guardHeight?: number;
  /** Of the floor. In a room it reaches from wall to wall. */
  shape: 'round' | 'square' | 'rough' | 'room';
  /** Many fight here together. */
  isWide?: boolean;
  /** The tones of slabs, or of boards, on it; without them it is bare. They differ from those of who is fought there. */
  slabs?: readonly [string, string];
  boards?: readonly [string, string];
  carpet?: (context: Context, at: Point) => void;
  /** The colour of the ring and of the sign in its middle. */
  rim: string;
  sign?: string;
  /** What lies around it: a room's walls, this sea, or land on which this lies and grows. */
  room?: Room;
  sea?: Sea;
  texture?: Texture;
  woods?: () => readonly Canvas[];
  low?: () => readonly Canvas[];
  /** The light of the day, from the upper to the lower end, and what shines behind the sight. */
  light: readonly [string, string];
  shine: string;
}

/** From the wall to where one comes in. */
const runner =
  (colour: string) =>
  (context: Context, [x]: Point): void => {
    const { height } = context.canvas;
    context.fillStyle = fade(colour, 0.75);
    context.fillRect(x - 150, 0, 300, height);
    context.fillStyle = GOLD;
    for (const side of [-1, 1]) {
      context.fillRect(x + side * 140 - 4, 0, 8, height);
      context.fillRect(x + side * 124 - 1.5, 0, 3, height);
    }
  };

/** Each of two fighters has a half. */
const halves =
  (left: string, right: string) =>
  (context: Context, [x, y]: Point): void => {
    const { width, height } = context.canvas;
    context.fillStyle = fade(left, 0.5);
    context.fillRect(0, 0, x, height);
    context.fillStyle = fade(right, 0.5);
    context.fillRect(x, 0, width, height);
    context.fillStyle = '#fff6e0';
    context.fillRect(x - 5, y - 300, 10, height);
  };

const DAY = ['#fff8e8', '#ffffff'] as const;
const LAVA: Sea = {
  near: '#f0983a',
  far: '#b83a2a',
  foam: '#ffd880',
  kind: 'lava',
  drop: 70,
  rock: ['#8a5a58', '#2c1424'],
};
const STORM: Sea = {
  near: '#4a88c0',
  far: '#2c3c88',
  foam: '#e8f8ff',
  kind: 'waves',
  drop: 60,
  rock: ['#8a98a0', '#243858'],
};
const DEPTH: Sea = {
  near: '#6a48b8',
  far: '#2c1860',
  foam: '#d8a8ff',
  kind: 'abyss',
  drop: 170,
  rock: ['#9a88d0', '#2c1c58'],
};

/** One paragraph a place. */
export const looks: Record<LairId, Lair> = {
  '1431': {
    mood: forest,
    sight: waterfall,
    pair: () => groundedSword(0, '#d8322f', 2.6),
    guard: () => banner('青', '#2f7fa8'),
    shape: 'round',
    slabs: ['#dcdcd0', '#b4bcb8'],
    rim: '#2f8a98',
    woods: () => [bamboo(3), bamboo(7), broadTree(JADE, 5), broadTree(OLIVE, 6)],
    low: () => [bush(GREEN, 5, '#ff9fc4'), bush(JADE, 7), rock(5, 0.7)],
    light: DAY,
    shine: '#a8e8ff',
  },
  '1441': {
    mood: forest,
    sight: () => boat('#a8623a', '#fff4e0'),
    pair: () => watchtower('#e8dcd0', true),
    pairHeight: 260,
    guard: lanternPole,
    shape: 'square',
    boards: ['#e0b888', '#c0905c'],
    rim: '#b0502f',
    sign: '云',
    sea: {
      near: '#5fd8e0',
      far: '#2f88d0',
      foam: '#ffffff',
      kind: 'waves',
      drop: 54,
      rock: ['#b08058', '#4a3040'],
    },
    woods: () => [rock(8, 1.2), boat('#8a5a3a', '#ffd8a0'), rock(5)],
    light: DAY,
    shine: '#ffe8b0',
  },
  '1442': {
    mood: ghost,
    sight: () => moonGate('#6a6088', '#5fe0b8'),
    pair: () => deadTree('#6a6078', 4),
    pairHeight: 240,
    guard: stoneLantern,
    shape: 'round',
    slabs: ['#b8c4c0', '#8a9ca4'],
    rim: '#2f8a78',
    texture: rubble('#8a98a8', 'rgba(30,20,60,.4)'),
    woods: () => [grave(2), grave(5), deadTree('#6a6078', 3), grave(8)],
    light: ['#a0a8e0', '#c0d8dc'],
    shine: '#5fe0b8',
  },
  '1443': {
    mood: fire,
    sight: volcano,
    pair: () => claws('#5a2a34', '#ff8a3a'),
    guard: brazier,
    shape: 'round',
    slabs: ['#b0a0a4', '#857480'],
    rim: '#c8502a',
    sea: LAVA,
    woods: () => [volcano(), rock(8, 1.2, fire.woods[1]![0]), claws('#4a2c38', '#ff9a3a')],
    light: ['#ffc8a8', '#ffd8c8'],
    shine: '#ff9a4a',
  },
  '1444': {
    mood: snow,
    sight: iceSpire,
    pair: () => pine(2, snow.pines),
    pairHeight: 260,
    guard: () => crystals('#c8f4ff', '#5aa8e0'),
    shape: 'round',
    slabs: ['#6f9ed4', '#4c78b8'],
    rim: '#e8f6ff',
    sea: {
      near: '#c8ecfa',
      far: '#7ab0e0',
      foam: '#ffffff',
      kind: 'ice',
      drop: 60,
      rock: ['#e0f0ff', '#5a88c0'],
    },
    woods: () => [iceSpire(), crystals('#c8f4ff', '#5aa8e0'), heap('#f4faff', '#b4cce8', 5)],
    light: ['#e0ecff', '#ffffff'],
    shine: '#d8f4ff',
  },
  '1445': {
    mood: desert,
    sight: colossus,
    pair: () => palm(3),
    pairHeight: 250,
    guard: () => column(150, '#e0b078'),
    shape: 'square',
    slabs: ['#6fb4b4', '#4a8c9c'],
    rim: '#f0d088',
    sign: '沙',
    texture: ripples('rgba(255,246,206,.75)', 'rgba(176,112,66,.4)'),
    woods: () => [palm(3), clayHouse('#e0b078', 3), cactus(4), heap('#f4dca0', '#c8925c', 4)],
    light: ['#fff0c8', '#ffffff'],
    shine: '#ffe0a0',
  },
  '1446': {
    mood: marsh,
    sight: () => totemGate('雷', '#2f9aa8'),
    pair: lightningRod,
    pairHeight: 290,
    guard: () => reeds(3),
    shape: 'square',
    boards: ['#d0b080', '#a88458'],
    rim: '#3a5ac8',
    sign: '雷',
    sea: STORM,
    woods: () => [reeds(3), crystals('#a8d8ff', '#5a4ae0'), reeds(8)],
    light: ['#b0c8f0', '#e0f0ff'],
    shine: '#a8d8ff',
  },
  '1447': {
    mood: forest,
    sight: skull,
    sightHeight: 250,
    pair: () => mushrooms('#e05ac0', 2),
    pairHeight: 210,
    guard: () => totem('妖', '#c8402a'),
    guardHeight: 190,
    shape: 'rough',
    boards: ['#e8d0b0', '#c8a890'],
    rim: '#8a3a9a',
    sign: '妖',
    woods: () => [mushrooms('#e05ac0', 2), mushrooms('#5a8af0', 5), broadTree(BLOSSOM, 6)],
    light: ['#d0b8f8', '#ffe0f0'],
    shine: '#ff9ae0',
  },
  '1448': {
    mood: snow,
    sight: () => shardGate('#fff0d0', '#8a88d8'),
    pair: () => fallenStar('#ffb04a'),
    pairHeight: 180,
    guard: () => groundedSword(0.1, '#d8322f', 2.2),
    shape: 'round',
    slabs: ['#f0e4cc', '#ccbcd0'],
    rim: '#c89a3a',
    sea: {
      near: '#a8ccf8',
      far: '#7a98e0',
      foam: '#ffffff',
      kind: 'abyss',
      drop: 170,
      rock: ['#f0dcc0', '#6a6ab0'],
    },
    woods: () => [heap('#ffffff', '#c8dcf8', 3), column(150, '#f0e4d8'), fallenStar('#ffb04a')],
    light: ['#fff0d0', '#ffffff'],
    shine: '#ffe8b0',
  },
  '1449': {
    mood: fire,
    sight: throne,
    pair: () => claws('#4a2038', '#ff5a4a'),
    pairHeight: 250,
    guard: brazier,
    shape: 'square',
    slabs: ['#a898b8', '#7c6c94'],
    rim: '#a02038',
    sign: '魔',
    sea: {
      ...DEPTH,
      near: '#a83048',
      far: '#3c1030',
      foam: '#ff9a6a',
      rock: ['#98708c', '#2c1028'],
    },
    woods: () => [claws('#4a2038', '#ff5a4a'), rock(8, 1.2, fire.woods[1]![0])],
    light: ['#f8b8b8', '#f0d8e0'],
    shine: '#ff6a4a',
  },

  '1451': {
    mood: fire,
    sight: furnace,
    sightHeight: 400,
    pair: weaponRack,
    guard: anvil,
    guardHeight: 120,
    shape: 'room',
    slabs: ['#a8a0a8', '#807888'],
    rim: '#c8602a',
    sign: '铸',
    room: { wall: '#8a5a50', post: '#6a3a30' },
    light: ['#ffd0a8', '#ffe8d8'],
    shine: '#ff9a3a',
  },
  '1452': {
    mood: forest,
    sight: waterfall,
    sightHeight: 330,
    pair: () => bamboo(3),
    pairHeight: 260,
    guard: stoneLantern,
    shape: 'rough',
    slabs: ['#e0d8c8', '#b8b4b0'],
    rim: '#2f98a8',
    sign: '泉',
    sea: {
      near: '#9af0e0',
      far: '#3fb0c8',
      foam: '#ffffff',
      kind: 'waves',
      drop: 26,
      rock: ['#c8bca8', '#4a7078'],
    },
    woods: () => [rock(8, 1.3), reeds(3), rock(5, 1.1), reeds(8)],
    light: DAY,
    shine: '#e8ffff',
  },
  '1453': {
    mood: forest,
    sight: () => silks(['#ff7aa8', '#7ac8f0', '#ffc85a', '#a88af0', '#6ad8a8', '#ff8a6a']),
    pair: () => screenWall('裳'),
    pairHeight: 130,
    guard: lanternPole,
    shape: 'room',
    boards: ['#f0d0b0', '#d8ac90'],
    carpet: runner('#e87aa0'),
    rim: '#b03a70',
    room: { wall: '#f0b8c8', post: '#c85a7a' },
    light: ['#fff0f4', '#ffffff'],
    shine: '#ffd0e0',
  },
  '1454': {
    mood: forest,
    sight: () => poleGate('御兽', '#8a5a30', '#d8a848'),
    pair: () => stall(200),
    pairHeight: 150,
    guard: () => hay(120),
    guardHeight: 90,
    shape: 'rough',
    rim: '#a06a30',
    sign: '兽',
    woods: () => [broadTree(GREEN, 3), broadTree(OLIVE, 5), pine(2), hay(120)],
    low: () => [bush(GREEN, 5, '#ffffff'), hay(90, 2), rock(5, 0.7)],
    light: DAY,
    shine: '#fff0a8',
  },
  '1455': {
    mood: abyss,
    sight: () => stele('符文'),
    pair: () => crystals('#7fe3f2', '#3a6fd0'),
    guard: () => crystals('#d7a6ff', '#6a4bd0'),
    guardHeight: 130,
    shape: 'room',
    slabs: ['#98a4c8', '#6c78a8'],
    rim: '#7ff0ff',
    sign: '符',
    room: { wall: '#4a5a98', post: '#7a98d8', isCave: true },
    light: ['#c0d0ff', '#e0e8ff'],
    shine: '#6ae0ff',
  },
  '1456': {
    mood: forest,
    sight: () => scrollShelf(330, 250, 5, 3),
    sightHeight: 330,
    pair: () => scrollShelf(170, 250, 5, 7),
    pairHeight: 330,
    guard: () => teaTable('#8a5a30'),
    guardHeight: 90,
    shape: 'room',
    boards: ['#d0a070', '#ac7c50'],
    carpet: runner('#3a6a98'),
    rim: '#f0d088',
    sign: '经',
    room: { wall: '#c89868', post: '#7a4428' },
    light: ['#ffecc8', '#fffaf0'],
    shine: '#ffd890',
  },

  '1457': {
    mood: marsh,
    sight: () => moonGate('#d8c0a0', '#ffe8a0'),
    pair: () => column(150, '#c8c0b0'),
    guard: brazier,
    shape: 'room',
    slabs: ['#b0b8a8', '#888f8c'],
    rim: '#c89040',
    sign: '洞',
    room: { wall: '#5a8078', post: '#98b8a0', isCave: true },
    light: ['#e8f0d8', '#fff8e8'],
    shine: '#ffd880',
  },
  '1458': {
    mood: forest,
    sight: pagoda,
    sightHeight: 360,
    pair: () => hoard(3),
    pairHeight: 150,
    guard: lanternPole,
    shape: 'room',
    slabs: ['#a8d8c0', '#78b0a0'],
    carpet: runner('#c8403a'),
    rim: '#f6cf6b',
    sign: '宝',
    room: { wall: '#d8605a', post: '#983038' },
    light: ['#fff0d0', '#ffffff'],
    shine: '#ffe08a',
  },
  '1459': {
    mood: forest,
    sight: () =>
      house({ roof: '#c8603a', wall: '#f0d8a8', isHigh: true, sign: '栈', lanterns: '#ff5a3a' }),
    sightHeight: 330,
    pair: () => tent('#d84a3a'),
    pairHeight: 140,
    guard: campfire,
    guardHeight: 90,
    shape: 'rough',
    rim: '#b07a40',
    woods: () => [broadTree(AUTUMN, 5), broadTree(MAPLE, 6), broadTree(OLIVE, 3), pine(2)],
    light: ['#ffe8c8', '#fff4e8'],
    shine: '#ffd090',
  },
  '1460': {
    mood: feast,
    sight: () => screenWall('决'),
    sightHeight: 200,
    pair: weaponRack,
    guard: () => banner('战', '#d8402a'),
    guardHeight: 190,
    shape: 'square',
    slabs: ['#e8dcd0', '#c4b4b4'],
    carpet: halves('#d84a3a', '#3a78d0'),
    rim: '#f6cf6b',
    woods: () => [broadTree(MAPLE, 5), broadTree(AUTUMN, 6), lanternPole()],
    light: ['#ffd0b8', '#ffe8e0'],
    shine: '#ffb060',
  },
  '1461': {
    mood: abyss,
    sight: () => stele('夺符'),
    pair: () => fallenStar('#7ae0ff'),
    pairHeight: 170,
    guard: () => stele('符'),
    guardHeight: 130,
    shape: 'round',
    slabs: ['#c0c8e8', '#94a0cc'],
    rim: '#3a78e0',
    sea: { ...DEPTH, near: '#3a68c0', far: '#1c2868', foam: '#a8e0ff' },
    woods: () => [crystals('#7fe3f2', '#3a6fd0'), fallenStar('#7ae0ff')],
    light: ['#d0dcff', '#f0f4ff'],
    shine: '#7ad0ff',
  },
  '1462': {
    mood: marsh,
    sight: incenseBurner,
    sightHeight: 280,
    pair: () => banner('宗', '#c8402a'),
    pairHeight: 270,
    guard: lightningRod,
    guardHeight: 230,
    shape: 'round',
    isWide: true,
    slabs: ['#e0d0b0', '#bca890'],
    rim: '#b03a3a',
    sea: { ...STORM, near: '#3aa0a8', far: '#1f5088' },
    woods: () => [rock(8, 1.3), lightningRod(), rock(5, 1.1)],
    light: ['#c0d0f0', '#e8f4ff'],
    shine: '#a8e0ff',
  },
  '1463': {
    mood: feast,
    sight: () => hoard(5),
    sightHeight: 330,
    pair: () => column(150, '#f0c860'),
    pairHeight: 260,
    guard: () => hoard(9),
    guardHeight: 130,
    shape: 'room',
    slabs: ['#b04a58', '#8a3448'],
    rim: '#f6cf6b',
    sign: '财',
    room: { wall: '#b87838', post: '#f0c050' },
    light: ['#ffe8b8', '#fff4e0'],
    shine: '#ffe070',
  },
  '1464': {
    mood: fire,
    sight: skull,
    sightHeight: 270,
    pair: volcano,
    pairHeight: 300,
    guard: brazier,
    shape: 'rough',
    isWide: true,
    slabs: ['#b8a8b0', '#8c7c90'],
    rim: '#d8402a',
    sign: '炎',
    sea: { ...LAVA, near: '#ffb03a', far: '#d8502a' },
    woods: () => [volcano(), claws('#4a2c38', '#ff9a3a')],
    light: ['#ffb8a0', '#ffd8c8'],
    shine: '#ff7a3a',
  },
  '1465': {
    mood: abyss,
    sight: () => claws('#5a4a98', '#f09aff'),
    pair: () => crystals('#f0c0ff', '#8a4ae0'),
    pairHeight: 240,
    guard: () => crystals('#a8e0ff', '#5a5ae0'),
    shape: 'rough',
    slabs: ['#c8bce0', '#9a8cc4'],
    rim: '#7a3ad0',
    sign: '渊',
    sea: DEPTH,
    woods: () => [crystals('#f0c0ff', '#8a4ae0'), claws('#5a4a98', '#f09aff')],
    light: ['#d8c8ff', '#f0e8ff'],
    shine: '#d88aff',
  },
  '1466': {
    mood: feast,
    sight: () => marketGate('灯市'),
    pair: () => marketStall('#d84a3a', 2),
    pairHeight: 170,
    guard: lanternPole,
    guardHeight: 190,
    shape: 'round',
    slabs: ['#d8b8a8', '#b08c90'],
    rim: '#d8402a',
    woods: () => [
      marketStall('#3a8ac8', 3),
      marketStall('#e8a83a', 5),
      lanternPole(),
      broadTree(BLOSSOM, 5),
    ],
    light: ['#c8a0e0', '#ffd8c8'],
    shine: '#ffa050',
  },
  '1467': {
    mood: snow,
    sight: () => moonGate('#ffffff', '#c8d8ff'),
    pair: () => broadTree(BLOSSOM, 5),
    pairHeight: 230,
    guard: () => column(150, '#ffffff'),
    shape: 'round',
    slabs: ['#ffffff', '#dcdcf0'],
    rim: '#b8a0e0',
    sea: {
      near: '#e8e0ff',
      far: '#b8c8f8',
      foam: '#ffffff',
      kind: 'abyss',
      drop: 120,
      rock: ['#ffffff', '#a8a0d8'],
    },
    woods: () => [heap('#ffffff', '#d8dcf8', 3), heap('#ffffff', '#d0e0ff', 7)],
    light: ['#f4ecff', '#ffffff'],
    shine: '#ffffff',
  },
  '1468': {
    mood: forest,
    sight: wishingTree,
    sightHeight: 360,
    pair: lanternPole,
    guard: () => bush(BLOSSOM, 5, '#ffffff'),
    guardHeight: 80,
    shape: 'round',
    slabs: ['#fff0e8', '#f0ccd0'],
    rim: '#e0507a',
    sea: {
      near: '#ffc0d8',
      far: '#a888e0',
      foam: '#ffffff',
      kind: 'waves',
      drop: 40,
      rock: ['#e8c0c8', '#6a4a88'],
    },
    woods: () => [bush(BLOSSOM, 7, '#ffffff'), rock(5, 0.9, BLOSSOM)],
    light: ['#ffe8f0', '#ffffff'],
    shine: '#ffe0f0',
  },
};
