import type { Canvas } from '@napi-rs/canvas';
import type { Sky } from './cloudSea';
import { planField } from './field';
import { planIslands } from './islands';
import {
  abyss,
  bamboo,
  desert,
  feast,
  fire,
  forest,
  ghost,
  highland,
  type Mood,
  marsh,
  snow,
} from './moods';
import type { PaintedMap } from './PaintedMap';
import type { Planks } from './props/bridges';
import { hall, lanternPole, pagoda, pavilion, stoneLantern } from './props/buildings';
import { burntHouse, clayHouse, grave, house, marketStall, stiltHut } from './props/dwellings';
import { furnace, throne } from './props/furniture';
import { boneGate, fortGate, marketGate, poleGate, shardGate, totemGate } from './props/gates';
import { boat, watchtower } from './props/harbour';
import { banner, brazier, campfire, groundedSword, stele, tent } from './props/landmarks';
import { claws, colossus, column, moonGate, ribs, skull, totem } from './props/relics';
import { crystals, rock } from './props/stones';
import {
  BLOSSOM,
  bamboo as bambooGrove,
  broadTree,
  bush,
  GREEN,
  JADE,
  type Leaves,
  MAPLE,
  OLIVE,
  pine,
} from './props/trees';
import { cactus, deadTree, heap, palm, reeds } from './props/wilds';
import { fallenStar, iceSpire, lightningRod, mushrooms, volcano } from './props/wonders';
import type { Sea } from './sea';
import { cracks, lilies, ripples, rubble, type Texture } from './textures';

/**
 * Objects and colours of a field. The first field is the only one without them: `field.ts` places its landmarks one by
 * one.
 */
export interface Land {
  mood: Mood;
  /** Gate or other object where heroes enter the field. */
  entrance: Canvas;
  /** Two large objects that alternate from clearing to clearing. The first one is visible from the entrance. */
  sights: readonly [Canvas, Canvas];
  /** Scale of the two large objects in `sights` */
  size?: number;
  /** Objects on both sides of each large object. */
  pair: Canvas;
  /** Small objects around the clearings and between the trees. */
  small: readonly Canvas[];
  /** Plants that replace the usual trees. Lower plants (`low`) grow where `woods` would hide a road. */
  woods?: readonly Canvas[];
  low?: readonly Canvas[];
  /** Distance between the plants in `woods`, in pixels */
  gap?: number;
  /** Houses that fill the field in rows, as in a town. */
  houses?: readonly Canvas[];
  /** Colours of slabs or boards on the roads. Without them, roads are of sand. */
  slabs?: readonly [string, string];
  boards?: readonly [string, string];
  /** Colour of the sand that covers some slabs of the roads. Other slabs are missing. */
  drift?: string;
  /** Colour of a haze over all objects, which makes their lines softer than those of fighters. */
  haze?: string;
  /** Colour of long shadows under a low sun. */
  longShadows?: string;
  /** Colour of the ring and the character on the ground of each clearing. */
  inlay?: string;
  /** Pattern of the ground, such as sand or cracks, which replaces grass and flowers. */
  texture?: Texture;
  /** Whether the field has the stream and the lakes of the first field. */
  hasStream?: boolean;
  /** Whether roads are straight and meet at right angles, as in a town. */
  hasStreets?: boolean;
  /** Whether the streets have crumbled at their edges. */
  isRuined?: boolean;
  /** Colours of high rocks between which the roads lie. */
  cliffs?: readonly [light: string, dark: string];
  /** Surroundings of a field that consists of islands: a sea around them, or clouds below them. */
  sea?: Sea;
  sky?: Sky;
  /** Colours of the bridges between islands. */
  bridge?: Planks;
  /** Tint of the whole map, from the upper to the lower edge. */
  day?: readonly [string, string];
  fog?: string;
}

const swords = (size: number) => [
  groundedSword(0.14, '#d8322f', size),
  groundedSword(-0.18, '#4aa0d8', size),
];

/** Colours of plants on rocks, for regions without green. */
const ASHEN: Leaves = ['#3a2c34', '#5a4850', '#8a7478'];
const SANDY: Leaves = ['#a87848', '#d0a068', '#f0d098'];
const BLEACHED: Leaves = ['#a8a0a4', '#d0c8c4', '#f4f0e4'];
const STORMY: Leaves = ['#3a3f78', '#5a6aa8', '#9ab8e8'];

const SNOWED = { roof: '#5a7ab0', wall: '#b89a88', snow: true, lanterns: '#ff6a3a' };
const inn = { roof: '#c8603a', wall: '#e8c090', isHigh: true, sign: '酒', lanterns: '#ff5a3a' };
const shop = { roof: '#5a4a98', wall: '#d8a8a0', sign: '妖', lanterns: '#ffa03a' };
const teahouse = {
  roof: '#3a8a88',
  wall: '#e8d0a0',
  isHigh: true,
  sign: '茶',
  lanterns: '#ff5aa0',
};
const smithy = { roof: '#4a4458', wall: '#8a6a68', lanterns: '#ff7a2a' };
const pawnshop = { roof: '#983a58', wall: '#d0b098', sign: '当', lanterns: '#ff5a3a' };

/** Returns the colours of calm water around islands. */
const still = (near: string, far: string, foam: string) =>
  ({ near, far, foam, kind: 'waves', drop: 22 }) as const;
/** Returns the colours of a deep abyss around islands. */
const deepBelow = (near: string, far: string, foam: string) =>
  ({ near, far, foam, kind: 'abyss', drop: 190 }) as const;

const burnt: Mood = {
  ...fire,
  meadow: ['#6f6068', '#584a56', '#403444'],
  bank: '#3a2a34',
  sand: '#a8989a',
  words: ['焦土', '焰', '熔心', '火'],
};
const coast: Mood = {
  ...forest,
  meadow: ['#bfe39a', '#8fd0a0', '#5fb8ac'],
  sand: '#ecd2a4',
  bank: '#c09a6a',
  water: '#38b4e0',
  depth: '10,80,170',
  words: ['听潮', '潮', '望海', '海'],
};
const starfall: Mood = {
  ...abyss,
  meadow: ['#7a86d8', '#5a5fb0', '#4a3f8c'],
  sand: '#a8a4d8',
  flowers: ['#fff0a0', '#8fe0ff'],
  woods: Array.from({ length: 5 }, () => [['#3a3a8a', '#6a78d0', '#b8d0ff']] as const),
  words: ['落星', '星', '星陨', '辰'],
};
const bones: Mood = {
  ...ghost,
  meadow: ['#d8d4c4', '#b4b0b0', '#8a88a0'],
  sand: '#cec6c0',
  bank: '#a89a98',
  words: ['白骨', '骸', '枯骨', '骨'],
};
const ferry: Mood = {
  ...ghost,
  meadow: ['#5a4a6a', '#5a3450', '#3c2444'],
  water: '#3fa890',
  flowers: ['#ff3a4a', '#ff5a5a', '#ff8a7a'],
  sand: '#8a7890',
  woods: [[MAPLE], [ghost.woods[0]![0]!], [MAPLE], [MAPLE], [MAPLE]],
  words: ['忘川', '渡', '彼岸', '渡'],
};
const ashes: Mood = {
  ...fire,
  meadow: ['#a89a9a', '#7f7078', '#54485a'],
  sand: '#c8b8b0',
  woods: Array.from({ length: 5 }, () => [['#3a303c', '#6a5a64', '#a8949a']] as const),
  words: ['火山', '炎', '地火', '焰'],
};
const iceLake: Mood = {
  ...snow,
  meadow: ['#e4f8ff', '#b8e4f8', '#8ac4ec'],
  words: ['冰湖', '镜', '镜心', '冰'],
};
const iceNight: Mood = {
  ...snow,
  meadow: ['#6a9cd8', '#4470b8', '#2f4a90'],
  sand: '#9ac0e8',
  bank: '#3a5a9a',
  woods: Array.from({ length: 5 }, () => [['#2a4a8a', '#4f86c8', '#a8dcff']] as const),
  pines: ['#1c2f66', '#3a62a8', '#a8d4ff'],
  words: ['寒渊', '渊', '玄冰', '寒'],
};
const sunset: Mood = {
  ...desert,
  meadow: ['#fbe0a8', '#f0c088', '#d89a80'],
  sand: '#fbe2b0',
  bank: '#c08a68',
  light: ['rgba(255,236,180,.3)', 'rgba(170,80,120,.22)'],
  words: ['古国', '王', '沉沙', '国'],
};
const storm: Mood = {
  ...marsh,
  meadow: ['#7a90c0', '#5468a0', '#3a3f78'],
  sand: '#a0a8c8',
  bank: '#4a4a78',
  water: '#5a8cf0',
  words: ['雷池', '雷', '引雷', '电'],
};
const deep: Mood = {
  ...marsh,
  meadow: ['#3fa898', '#237a84', '#164f6c'],
  sand: '#88c0b0',
  bank: '#2a6470',
  water: '#1f7ab8',
  words: ['蛟潭', '蛟', '潜蛟', '潭'],
};
const market: Mood = { ...feast, words: ['妖集', '集', '百妖', '市'] };
const moonlit: Mood = {
  ...abyss,
  meadow: ['#a878c8', '#7a54a8', '#54388a'],
  sand: '#d0b0e0',
  bank: '#5f3f88',
  water: '#b8a0ff',
  flowers: ['#ffb0f0', '#a0f0ff', '#ffffff'],
  woods: [[BLOSSOM], [abyss.woods[0]![0]!], [BLOSSOM], [BLOSSOM], [BLOSSOM]],
  words: ['幻月', '月', '月影', '幻'],
};
const demons: Mood = {
  ...feast,
  meadow: ['#6a7a4a', '#4f5a3c', '#34403a'],
  sand: '#b0a070',
  woods: Array.from({ length: 5 }, () => [['#2f3a24', '#5f6a30', '#a8a84a']] as const),
  words: ['妖王', '妖', '万妖', '王'],
};
const heaven: Mood = {
  ...highland,
  meadow: ['#fff0b8', '#f0d08a', '#d8a87a'],
  sand: '#fff4dc',
  words: ['天阶', '天', '坠星', '阶'],
};
const palace: Mood = {
  ...forest,
  meadow: ['#f0c0e0', '#c890d0', '#8a68b8'],
  sand: '#f4e0f4',
  words: ['悬宫', '倒', '悬天', '宫'],
};
const blades: Mood = {
  ...highland,
  meadow: ['#c87a6a', '#984a54', '#5f2f4c'],
  sand: '#e0b0a0',
  words: ['剑台', '剑', '断剑', '锋'],
};
const rift: Mood = {
  ...abyss,
  water: '#ff5a6a',
  depth: '255,180,90',
  words: ['魔渊', '魔', '裂渊', '魔'],
};
const forge: Mood = {
  ...fire,
  meadow: ['#4a4048', '#38303c', '#241e2c'],
  words: ['熔炉', '魂', '万魂', '炉'],
};
const court: Mood = {
  ...fire,
  meadow: ['#7a2430', '#54182c', '#300e24'],
  sand: '#a84a4a',
  woods: Array.from({ length: 5 }, () => [['#1c0c1c', '#4a1c34', '#a83a4a']] as const),
  words: ['王座', '君', '魔君', '焚'],
};

const night: Sky = { near: '#3a4a98', far: '#241c5c', light: '#a8b4f0', shade: '#4a4a98' };
const gold: Sky = { near: '#ffd890', far: '#f0a078', light: '#fffaf0', shade: '#f0c8a8' };
const violet: Sky = { near: '#c8a0f0', far: '#7a5ac8', light: '#fff0ff', shade: '#c8a8e8' };
const blood: Sky = { near: '#e07a5a', far: '#7a2a50', light: '#ffd8c0', shade: '#b86a78' };

/** Objects and colours of each field, by map id. */
const lands = {
  '1306': (): Land => ({
    mood: ghost,
    entrance: poleGate('幽冥', '#5a5468'),
    sights: [stele('往生'), grave(7)],
    size: 1.2,
    pair: deadTree('#5a5068', 4),
    small: [grave(3), grave(5), stoneLantern()],
    woods: [deadTree('#6a6078', 2), grave(1), grave(9), grave(12)],
    low: [grave(2), grave(4), grave(8), rock(5, 0.7, ghost.woods[1]![0])],
    day: ['#b8c8e8', '#a8a0d8'],
    fog: '#dcecf0',
    gap: 92,
  }),
  '1307': (): Land => ({
    mood: burnt,
    entrance: poleGate('焦土', '#3a2c34'),
    sights: [burntHouse(3), burntHouse(8)],
    pair: deadTree('#4a3a42', 5),
    small: [campfire(), heap('#6a5a62', '#3a2c3c', 4)],
    houses: [burntHouse(2), burntHouse(5), burntHouse(9)],
    woods: [deadTree('#4a3a42', 2), heap('#7a6870', '#3a2c3c', 8)],
    gap: 150,
    fog: '#b0a4b0',
    low: [heap('#7a6870', '#3a2c3c', 2), campfire(), heap('#5a4a54', '#2a1c2c', 6)],
    texture: cracks('#2c1c28'),
    hasStreets: true,
    isRuined: true,
  }),
  '1308': (): Land => ({
    mood: snow,
    entrance: fortGate('雪关', '#8fa4c8', true),
    sights: [watchtower('#a8b8d8', true), house(SNOWED)],
    size: 0.85,
    pair: banner('寒', '#3a6ab0'),
    small: [heap('#eef6ff', '#a8c4e4', 3), heap('#e8f2ff', '#a0bce0', 8)],
    woods: [pine(2, snow.pines), pine(9, snow.pines), pine(5, snow.pines)],
    low: [heap('#f4faff', '#b4cce8', 2), heap('#e8f2ff', '#a0bce0', 5), pine(4, snow.pines)],
    texture: ripples('rgba(255,255,255,.8)', 'rgba(140,175,220,.4)'),
    cliffs: ['#a4b8d8', '#50628f'],
    gap: 80,
  }),
  '1309': (): Land => ({
    mood: desert,
    entrance: poleGate('沙关', '#a87850', '#d8b070'),
    sights: [tent('#c8502a'), tent('#2f7f8a')],
    pair: palm(3),
    small: [cactus(2), cactus(5), heap('#f4dca0', '#c8925c', 4)],
    woods: [
      palm(1),
      cactus(3),
      palm(8),
      heap('#f8e2a8', '#cc9860', 2),
      heap('#f0d494', '#c08a58', 7),
    ],
    low: [heap('#f4dca0', '#c8925c', 3), cactus(8), heap('#f8e6b4', '#d0a068', 9)],
    texture: ripples('rgba(255,246,206,.75)', 'rgba(176,112,66,.4)'),
    hasStream: true,
    gap: 104,
  }),
  '1310': (): Land => ({
    mood: marsh,
    entrance: poleGate('雷泽', '#7a6a48', '#a8a05a'),
    sights: [stiltHut('#b8a050'), stiltHut('#8a9a58')],
    pair: reeds(4),
    small: [reeds(2), reeds(7)],
    woods: [reeds(1), reeds(5), reeds(9), broadTree(marsh.woods[1]![0]!, 4)],
    low: [reeds(3), reeds(8)],
    sea: {
      ...still('#4a9a8a', '#2a6070', '#d8f4c0'),
      rock: ['#8a7a54', '#4a4a3c'],
      afloat: [reeds(11), reeds(6), stiltHut('#a89a50'), reeds(13), boat('#7a5a40')],
    },
    boards: ['#b89a70', '#8a7050'],
    bridge: { plank: '#b89a70', shade: '#5a4a38', rope: '#a8905a' },
    fog: '#e0f0d8',
  }),
  '1311': (): Land => ({
    mood: bamboo,
    entrance: poleGate('竹径', '#7fae52', '#c8b070'),
    sights: [
      house({ roof: '#a89050', wall: '#d8c890' }),
      house({ roof: '#8a9a50', wall: '#e0d0a0' }),
    ],
    pair: bambooGrove(11),
    small: [stoneLantern(), rock(5, 0.7)],
    woods: [bambooGrove(3), bambooGrove(7), bambooGrove(9), bambooGrove(14)],
    low: [bush(JADE, 5), bush(GREEN, 3, '#ffffff'), rock(5, 0.7)],
    slabs: ['#c8d0b8', '#98a890'],
    hasStream: true,
    day: ['#e0ffe8', '#b8e0d0'],
  }),
  '1312': (): Land => ({
    mood: highland,
    entrance: fortGate('古道', '#c8a890'),
    sights: [pavilion(), stele('剑冢')],
    pair: column(130),
    small: [...swords(1), column(70)],
    cliffs: ['#d8a888', '#7a4a60'],
    slabs: ['#d8c8b4', '#b09c98'],
    inlay: '#7a3a3a',
  }),
  '1313': (): Land => ({
    mood: coast,
    entrance: poleGate('听潮', '#a87a5a', '#e0c080'),
    sights: [watchtower('#f4ead8', true), house({ roof: '#3a8ab0', wall: '#f4ead8' })],
    size: 0.85,
    pair: palm(4),
    small: [palm(9), rock(5, 0.7)],
    woods: [palm(1), palm(5), palm(7), rock(2)],
    low: [rock(5, 0.7), bush(GREEN, 3, '#ffffff'), bush(OLIVE, 6)],
    sea: {
      near: '#58d0e0',
      far: '#2a80c8',
      foam: '#ffffff',
      kind: 'waves',
      drop: 38,
      rock: ['#f0d8a0', '#a87a60'],
      afloat: [boat('#a8503a', '#f4f0e0'), boat('#3a6a98', '#ffd8a0'), rock(8, 1.2), rock(2, 1)],
    },
  }),
  '1314': (): Land => ({
    mood: starfall,
    entrance: shardGate('#ffe89a', '#6a5ad0'),
    sights: [fallenStar('#ffe27a'), fallenStar('#8fe8ff')],
    size: 0.9,
    pair: crystals('#fff0a0', '#d89a3a'),
    small: [crystals('#8fe8ff', '#3a5ac8')],
    sky: night,
  }),
  '1315': (): Land => ({
    mood: bones,
    entrance: boneGate(),
    sights: [ribs(), skull()],
    size: 1.2,
    pair: ribs(),
    small: [skull(), column(80, '#e8e0d0')],
    woods: [ribs(), deadTree('#a8a0a8', 3), heap('#e8e0d0', '#a098a4', 9)],
    low: [heap('#e8e0d0', '#a098a4', 3), heap('#dcd4c8', '#948c9c', 6), rock(5, 0.7, BLEACHED)],
    texture: rubble('#fffaf0', 'rgba(90,80,110,.45)'),
    cliffs: ['#c8c0bc', '#5a5474'],
    gap: 124,
  }),
  '1316': (): Land => ({
    mood: ferry,
    entrance: moonGate('#5a5078', '#5fe0b8'),
    sights: [stele('忘川'), lanternPole()],
    pair: deadTree('#4a3448', 4),
    small: [stoneLantern(), deadTree('#4a3448', 8)],
    woods: [deadTree('#4a3448', 2), broadTree(MAPLE, 6), deadTree('#5a3a50', 5)],
    low: [stoneLantern(), bush(MAPLE, 3, '#ff5a5a')],
    texture: lilies('#ff3a4a'),
    boards: ['#8a7080', '#5a4864'],
    bridge: { plank: '#9a8098', shade: '#3a2848', rope: '#5fe0b8' },
    sea: {
      ...still('#3f8a80', '#1f4060', '#a0ffd8'),
      rock: ['#6a5070', '#2a2040'],
      afloat: [boat('#4a3a5a'), boat('#5a3a4a'), lanternPole()],
    },
    fog: '#a8e8d0',
  }),
  '1317': (): Land => ({
    mood: fire,
    entrance: shardGate('#ff9a4a', '#5a2030'),
    sights: [claws('#5a3a44', '#ff9a3a'), volcano()],
    pair: claws('#4a2c38', '#ff7a3a'),
    small: [brazier(), crystals('#ffb04a', '#c03a2a')],
    woods: [claws('#4a2c38', '#ff7a3a'), deadTree('#2c1c28', 3), deadTree('#2c1c28', 8)],
    low: [rock(8, 0.9, ASHEN), rock(5, 0.7, ASHEN)],
    texture: cracks('#ff8a3a', true),
    bridge: { plank: '#8a7884', shade: '#2a1828', rope: '#4a3444' },
    sea: {
      near: '#ec9440',
      far: '#b8402a',
      foam: '#ffd880',
      kind: 'lava',
      drop: 56,
      rock: ['#6a4450', '#2c1424'],
      afloat: [volcano(), rock(8, 1.2, ASHEN), claws('#4a2c38', '#ff9a3a')],
    },
  }),
  '1318': (): Land => ({
    mood: ashes,
    entrance: totemGate('火山', '#c8402a'),
    sights: [volcano(), totem('炎', '#c8402a')],
    pair: brazier(),
    small: [rock(8, 1, ASHEN), heap('#a8989c', '#5a4a5c', 7)],
    woods: [deadTree('#3a2c34', 4), rock(8, 1.2, ASHEN), rock(3, 1.2, ASHEN)],
    low: [heap('#a8989c', '#5a4a5c', 3), rock(5, 0.7, ASHEN), heap('#988890', '#4a3c50', 6)],
    texture: rubble('#c8b8b8', 'rgba(40,24,50,.5)'),
    cliffs: ['#ff8a3a', '#3a1c2c'],
    gap: 104,
  }),
  '1319': (): Land => ({
    mood: iceLake,
    entrance: moonGate('#d0ecff', '#8ad8ff'),
    sights: [pavilion(), crystals('#c8f4ff', '#5aa8e0')],
    pair: crystals('#c8f4ff', '#5aa8e0'),
    small: [heap('#f4faff', '#b4cce8', 2), crystals('#c8f4ff', '#5aa8e0')],
    woods: [pine(2, snow.pines), broadTree(snow.woods[0]![0]!, 4), pine(7, snow.pines)],
    low: [heap('#f4faff', '#b4cce8', 5), heap('#e8f2ff', '#a0bce0', 3)],
    texture: ripples('rgba(255,255,255,.8)', 'rgba(140,175,220,.4)'),
    slabs: ['#bcdcf0', '#90bce0'],
    bridge: { plank: '#d8f0ff', shade: '#5a88b8', rope: '#ffffff' },
    sea: {
      near: '#a8e4f8',
      far: '#5a9ad8',
      foam: '#ffffff',
      kind: 'ice',
      drop: 26,
      rock: ['#e0f0ff', '#8ab0d8'],
      afloat: [heap('#ffffff', '#b4d4f0', 4), crystals('#c8f4ff', '#5aa8e0'), iceSpire()],
    },
    inlay: '#3a7ac0',
  }),
  '1320': (): Land => ({
    mood: iceNight,
    entrance: shardGate('#a8ecff', '#3a62c8'),
    sights: [iceSpire(), iceSpire()],
    pair: crystals('#9ae8ff', '#3a5ad0'),
    small: [iceSpire(), crystals('#9ae8ff', '#3a5ad0')],
    woods: [iceSpire(), crystals('#9ae8ff', '#3a5ad0'), pine(5, iceNight.pines)],
    low: [heap('#8ab4e8', '#3a5aa8', 3), heap('#7aa4e0', '#2f4f9a', 6)],
    texture: ripples('rgba(190,225,255,.4)', 'rgba(20,40,110,.35)'),
    bridge: { plank: '#a8c8e8', shade: '#24387a', rope: '#8ae8ff' },
    sea: {
      ...deepBelow('#24408a', '#0c1440', '#7ab8ff'),
      rock: ['#7ab0e8', '#16246a'],
    },
  }),
  '1321': (): Land => ({
    mood: desert,
    entrance: fortGate('石城', '#d8a468'),
    sights: [clayHouse('#e0b078', 3), watchtower('#d8a468', false)],
    pair: palm(6),
    small: [cactus(3), column(90, '#d8a870')],
    woods: [clayHouse('#e0b078', 2), clayHouse('#d8a068', 5), clayHouse('#e8bc88', 8), palm(2)],
    low: [cactus(5), heap('#f4dca0', '#c8925c', 3), rock(5, 0.7, SANDY)],
    texture: rubble('#fff0c8', 'rgba(150,90,60,.45)'),
    cliffs: ['#e8a868', '#8a4a48'],
    gap: 100,
  }),
  '1322': (): Land => ({
    mood: sunset,
    entrance: fortGate('古国', '#d8a080'),
    sights: [colossus('#e8b890'), colossus('#d8a888')],
    pair: column(170, '#e0b090'),
    small: [column(90, '#e0b090'), column(140, '#d8a088')],
    houses: [
      column(190, '#e0b090'),
      clayHouse('#dca888', 4),
      palm(3),
      column(130, '#e8bc9c'),
      clayHouse('#d89c80', 7),
    ],
    woods: [heap('#fbdca8', '#d09880', 3), palm(7), heap('#f8d09c', '#c08878', 6)],
    low: [heap('#fce0b4', '#d8a488', 2), column(60, '#e0b090')],
    texture: ripples('rgba(255,246,214,.7)', 'rgba(190,110,90,.3)'),
    slabs: ['#ece6e0', '#c8c4cc'],
    drift: '#f6d8a4',
    haze: 'rgba(255,232,204,.3)',
    longShadows: '#8a4a68',
    hasStreets: true,
    isRuined: true,
    gap: 150,
    inlay: '#2f7a88',
  }),
  '1323': (): Land => ({
    mood: storm,
    entrance: shardGate('#c8e4ff', '#5a4ae0'),
    sights: [lightningRod(), lightningRod()],
    size: 1.2,
    pair: lightningRod(),
    small: [crystals('#a8d8ff', '#5a4ae0')],
    woods: [lightningRod(), crystals('#a8d8ff', '#5a4ae0'), deadTree('#3a3a68', 4)],
    low: [rock(5, 0.7, STORMY), rock(8, 0.9, STORMY)],
    texture: cracks('#9ad8ff', true),
    slabs: ['#8a9cc0', '#5a6498'],
    bridge: { plank: '#98a0c0', shade: '#2a2a5a', rope: '#e8c050' },
    sea: {
      near: '#5a88c8',
      far: '#30388a',
      foam: '#e8f8ff',
      kind: 'waves',
      drop: 84,
      rock: ['#7a80b0', '#24245c'],
      afloat: [lightningRod(), crystals('#c8e8ff', '#5a6af0')],
    },
    inlay: '#d8f0ff',
  }),
  '1324': (): Land => ({
    mood: deep,
    entrance: totemGate('蛟潭', '#2f9aa8'),
    sights: [totem('蛟', '#2f9aa8'), moonGate('#3f7a88', '#5ae0e0')],
    pair: column(130, '#6aa8a0'),
    small: [column(80, '#6aa8a0'), mushrooms('#3fc8d8', 4)],
    woods: [mushrooms('#3fc8d8', 2), column(160, '#6aa8a0'), mushrooms('#5ae0b0', 7)],
    low: [column(60, '#6aa8a0'), reeds(4, ['#1f6a70', '#3f9a90', '#8ae0c0'])],
    slabs: ['#8ac0b0', '#4f8a8c'],
    bridge: { plank: '#88b8a8', shade: '#1c4858', rope: '#e0c060' },
    sea: {
      ...still('#1f8a98', '#0c3a68', '#8affe8'),
      rock: ['#4a8a88', '#14384c'],
      afloat: [column(190, '#5a9a98'), column(110, '#5a9a98'), ribs()],
    },
    inlay: '#d8fff0',
  }),
  '1325': (): Land => ({
    mood: market,
    entrance: marketGate('妖集'),
    sights: [house(inn), marketStall('#8a3ad0', 5)],
    pair: lanternPole(),
    small: [marketStall('#e8502a', 2), marketStall('#2f8fa8', 3)],
    houses: [house(inn), house(shop), house(teahouse), house(pawnshop)],
    woods: [lanternPole(), broadTree(BLOSSOM, 6)],
    low: [
      marketStall('#e8502a', 4),
      marketStall('#8a3ad0', 7),
      marketStall('#2f8fa8', 6),
      bush(BLOSSOM, 5),
    ],
    boards: ['#c89870', '#a07058'],
    hasStreets: true,
    day: ['#c8a8e8', '#e8c0c8'],
    gap: 140,
  }),
  '1326': (): Land => ({
    mood: moonlit,
    entrance: moonGate('#8a68c0', '#fff0b0'),
    sights: [mushrooms('#e05ac0'), mushrooms('#5a8af0', 3)],
    size: 1.3,
    pair: mushrooms('#5a8af0', 3),
    small: [mushrooms('#e05ac0'), mushrooms('#5a8af0', 3)],
    woods: [mushrooms('#e05ac0', 2), mushrooms('#5a8af0', 5), mushrooms('#a05af0', 8)],
    low: [
      bush(BLOSSOM, 5, '#fff0ff'),
      bush(starfall.woods[0]![0]!, 3, '#ffd0ff'),
      bush(BLOSSOM, 8),
    ],
    hasStream: true,
    fog: '#e8c8ff',
    day: ['#dccce8', '#ccc0e8'],
    gap: 86,
  }),
  '1327': (): Land => ({
    mood: demons,
    entrance: totemGate('妖王', '#d89a2a'),
    sights: [totem('妖', '#c8402a'), skull()],
    pair: totem('王', '#d89a2a'),
    small: [brazier(), column(80, '#a89878')],
    woods: [
      broadTree(demons.woods[0]![0]!, 8),
      deadTree('#3a3428', 3),
      broadTree(demons.woods[0]![0]!, 5),
    ],
    low: [rock(8, 0.9), bush(demons.woods[0]![0]!, 4)],
    cliffs: ['#a09868', '#3a3840'],
    slabs: ['#a89878', '#6f6a58'],
    gap: 110,
    inlay: '#4a2a20',
  }),
  '1328': (): Land => ({
    mood: heaven,
    entrance: fortGate('天阶', '#f4e4c8'),
    sights: [pagoda(), fallenStar('#ffb04a')],
    pair: column(170, '#fff0d0'),
    small: [column(90, '#fff0d0')],
    slabs: ['#ecdcc0', '#d0b89c'],
    sky: gold,
    inlay: '#b8782a',
  }),
  '1329': (): Land => ({
    mood: palace,
    entrance: marketGate('悬宫'),
    sights: [hall('悬天宫'), house({ roof: '#8a5ac8', wall: '#f4e0f4', isHigh: true })],
    size: 0.55,
    pair: house({ roof: '#8a5ac8', wall: '#f4e0f4', isHigh: true }),
    small: [lanternPole(), crystals('#ffd0ff', '#a05ad0')],
    slabs: ['#e0cce8', '#b498c8'],
    sky: violet,
    inlay: '#7a3ab0',
  }),
  '1330': (): Land => ({
    mood: blades,
    entrance: totemGate('剑台', '#a83a4a'),
    sights: [groundedSword(0.16, '#d8322f', 3), groundedSword(-0.14, '#4aa0d8', 3)],
    pair: groundedSword(0.1, '#f0c04a', 2),
    small: swords(1.5),
    woods: [...swords(2), ...swords(1.4), broadTree(MAPLE, 5)],
    sky: blood,
  }),
  '1331': (): Land => ({
    mood: rift,
    entrance: boneGate('#c89ab8'),
    sights: [claws('#3a2a5a', '#e07aff'), skull()],
    pair: crystals('#ff8ab0', '#8a1a5a'),
    small: [claws('#3a2a5a', '#e07aff'), crystals('#ff8ab0', '#8a1a5a')],
    woods: [claws('#3a2a5a', '#ff7ab0'), crystals('#ff8ab0', '#8a1a5a'), deadTree('#2a1c40', 5)],
    low: [crystals('#ff8ab0', '#8a1a5a'), rock(5, 0.7, rift.woods[0]![0])],
    texture: cracks('#ff5a8a', true),
    bridge: { plank: '#8a7098', shade: '#1c0c2c', rope: '#ff5a7a' },
    sea: {
      ...deepBelow('#8a1a48', '#1c0420', '#ff5a6a'),
      rock: ['#6a4a80', '#3a0c2c'],
    },
  }),
  '1332': (): Land => ({
    mood: forge,
    entrance: fortGate('熔炉', '#5a4a54'),
    sights: [furnace(), furnace()],
    size: 0.6,
    pair: brazier(),
    small: [brazier(), column(120, '#6a5a68')],
    houses: [watchtower('#6a5460', true), house(smithy), house(smithy)],
    woods: [column(160, '#6a5a68'), rock(8, 1.2, ASHEN)],
    low: [rock(8, 0.9, ASHEN), heap('#5a4c54', '#2a1c2c', 3)],
    texture: cracks('#ff7a2a', true),
    slabs: ['#a8acc0', '#7a7e98'],
    hasStreets: true,
    isRuined: true,
    gap: 130,
    inlay: '#ff9a4a',
  }),
  '1333': (): Land => ({
    mood: court,
    entrance: boneGate('#a83a4a'),
    size: 0.62,
    sights: [throne(), totem('魔', '#a81a3a')],
    pair: banner('魔', '#7a1230'),
    small: [brazier(), column(110, '#6a2438')],
    woods: [claws('#3a1428', '#ff4a4a'), deadTree('#3a1c30', 4), column(170, '#6a2438')],
    low: [rock(8, 0.9, ASHEN), crystals('#ff6a6a', '#6a0a2a')],
    texture: cracks('#ff3a3a', true),
    cliffs: ['#8a2438', '#240818'],
    slabs: ['#b4b4cc', '#84849f'],
    gap: 116,
    inlay: '#a0204a',
  }),
};

export function planLand(id: keyof typeof lands): PaintedMap {
  const land = lands[id]();
  return land.sky || land.sea ? planIslands(id, land) : planField(id, land.mood, land);
}
