import type { Canvas } from '@napi-rs/canvas';
import { fire, ghost, type Mood, marsh, snow } from './moods';
import type { MapId } from './places';
import { stoneLantern } from './props/buildings';
import { grave } from './props/dwellings';
import { groundedSword } from './props/landmarks';
import { claws, moonGate, totem } from './props/relics';
import { crystals, rock } from './props/stones';
import { AUTUMN, type Leaves, MAPLE, PINE } from './props/trees';
import { deadTree, heap, reeds } from './props/wilds';
import { iceSpire, lightningRod, volcano } from './props/wonders';
import type { Sea } from './sea';
import { rubble, type Texture } from './textures';

/** Look of a temple's yard, in which teams of players fight their way to a boss */
export interface Yard {
  mood: Mood;
  /** Name above the door of the temple's hall. */
  hall: string;
  /** Two colours of the yard's slabs. Without them, the ground is bare. */
  slabs?: readonly [string, string];
  trees: readonly Leaves[];
  pines: Leaves;
  /** Objects beside the way to the hall, and the colour of its carpet. */
  guard: () => Canvas;
  guardSize?: number;
  runner: string;
  /** Whether the yard consists of round terraces and has no walls. */
  isRound?: boolean;
  /** Objects on both sides of the way between two terraces. */
  sight?: () => Canvas;
  hasBoards?: boolean;
  sea?: Sea;
  texture?: Texture;
  woods?: () => readonly Canvas[];
  /** Tint of the map from the hall at the top to the gate at the bottom. */
  light: readonly [string, string, string];
}

/** Looks of the yards, by map id. */
export const yards = {
  '1421': {
    mood: ghost,
    hall: '葬剑冢',
    slabs: ['#c4c0c4', '#9c9aac'],
    trees: [AUTUMN, MAPLE],
    pines: PINE,
    guard: () => groundedSword(0.12, '#d8322f', 2),
    runner: '#5a6a88',
    light: ['#b0b8dc', '#f4ecdc', '#c8c4e0'],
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
} satisfies Partial<Record<MapId, Yard>>;
