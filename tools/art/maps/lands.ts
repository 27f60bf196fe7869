import type { Canvas } from '@napi-rs/canvas';
import type { Sky } from './cloudSea';
import { planField } from './field';
import { paintIslands } from './islands';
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
import { lanternPole, pagoda, pavilion, stoneLantern } from './props/buildings';
import { furnace, stall, throne } from './props/furniture';
import { boat, watchtower } from './props/harbour';
import { banner, brazier, campfire, groundedSword, stele, tent } from './props/landmarks';
import { claws, colossus, column, moonGate, ribs, skull, totem } from './props/relics';
import { crystals, rock } from './props/stones';
import { BLOSSOM, bush, GREEN, MAPLE } from './props/trees';
import { fallenStar, iceSpire, lightningRod, mushrooms, volcano } from './props/wonders';

/** What a field has in place of that which stands in the first one. */
export interface Land {
  mood: Mood;
  /** They stand at the clearings by turns; whoever comes in sees the first. */
  sights: readonly [Canvas, Canvas];
  /** How large they are painted. */
  size?: number;
  /** Stands on both sides of them. */
  pair: Canvas;
  /** Around the clearings, and between the trees. */
  small: readonly Canvas[];
  /** The tones of slabs, or of boards, on its roads; without them they are of sand. */
  slabs?: readonly [string, string];
  boards?: readonly [string, string];
  /** Its lake comes up to the first clearing. */
  hasShore?: boolean;
  /** And on it lies this. */
  afloat?: Canvas;
  /** It floats over clouds. */
  sky?: Sky;
}

const WOOD = ['#d8aa78', '#b08258'] as const;
const swords = (size: number) => [
  groundedSword(0.14, '#d8322f', size),
  groundedSword(-0.18, '#4aa0d8', size),
];

const coast: Mood = {
  ...forest,
  meadow: ['#bfe39a', '#8fd0a0', '#5fb8ac'],
  sand: '#fbe8c0',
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
  sand: '#f0e8d8',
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
  meadow: ['#f0a878', '#d07a5c', '#a0506a'],
  sand: '#f4cc98',
  bank: '#a85a4a',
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

/** One paragraph a field; the first of each region stands in `plans.ts`, if it is like the first of all. */
const lands = {
  '1311': (): Land => ({
    mood: bamboo,
    sights: [tent('#3f8a7a'), tent('#b3413a')],
    pair: banner('寨', '#2f6f8a'),
    small: [campfire(), bush(GREEN, 5), rock(5, 0.7)],
  }),
  '1312': (): Land => ({
    mood: highland,
    sights: [stele('剑冢'), pavilion()],
    pair: column(150),
    small: [...swords(1), column(70)],
    slabs: ['#d8c8b4', '#b09c98'],
  }),
  '1313': (): Land => ({
    mood: coast,
    sights: [watchtower('#f4ead8', true), pavilion()],
    size: 0.85,
    pair: lanternPole(),
    small: [rock(5, 0.7), rock(2), bush(GREEN, 3, '#ffffff')],
    boards: WOOD,
    hasShore: true,
    afloat: boat('#a8503a', '#f4f0e0'),
  }),
  '1314': (): Land => ({
    mood: starfall,
    sights: [fallenStar('#ffe27a'), fallenStar('#8fe8ff')],
    size: 0.9,
    pair: crystals('#fff0a0', '#d89a3a'),
    small: [crystals('#8fe8ff', '#3a5ac8')],
    sky: night,
  }),
  '1315': (): Land => ({
    mood: bones,
    sights: [ribs(), skull()],
    pair: stele('骨'),
    small: [ribs(), column(80, '#e8e0d0')],
  }),
  '1316': (): Land => ({
    mood: ferry,
    sights: [moonGate('#5a5078', '#5fe0b8'), stele('忘川')],
    pair: lanternPole(),
    small: [stoneLantern(), bush(MAPLE, 3, '#ff5a5a')],
    boards: ['#8a7080', '#5a4864'],
    hasShore: true,
    afloat: boat('#4a3a5a'),
  }),
  '1317': (): Land => ({
    mood: fire,
    sights: [claws('#5a3a44', '#ff9a3a'), volcano()],
    pair: claws('#4a2c38', '#ff7a3a'),
    small: [claws('#4a2c38', '#ff7a3a'), crystals('#ffb04a', '#c03a2a')],
    hasShore: true,
  }),
  '1318': (): Land => ({
    mood: ashes,
    sights: [volcano(), totem('炎', '#c8402a')],
    size: 0.8,
    pair: brazier(),
    small: [rock(8, 1.2, ['#3a2c34', '#5a4850', '#8a7478']), brazier(), volcano()],
  }),
  '1319': (): Land => ({
    mood: iceLake,
    sights: [moonGate('#d0ecff', '#8ad8ff'), pavilion()],
    pair: crystals('#c8f4ff', '#5aa8e0'),
    small: [crystals('#c8f4ff', '#5aa8e0')],
    slabs: ['#e8faff', '#b8e4f8'],
    hasShore: true,
  }),
  '1320': (): Land => ({
    mood: iceNight,
    sights: [iceSpire(), iceSpire()],
    pair: crystals('#9ae8ff', '#3a5ad0'),
    small: [iceSpire(), crystals('#9ae8ff', '#3a5ad0')],
  }),
  '1321': (): Land => ({
    mood: desert,
    sights: [watchtower('#d8a468', false), watchtower('#c88a58', false)],
    pair: column(190, '#d8a870'),
    small: [column(120, '#d8a870'), rock(8, 1.2, ['#a87848', '#d0a068', '#f0d098'])],
    slabs: ['#e8c890', '#c09868'],
  }),
  '1322': (): Land => ({
    mood: sunset,
    sights: [colossus('#e0a070'), colossus('#c88868')],
    pair: column(170, '#d89878'),
    small: [column(90, '#d89878'), column(140, '#c88070')],
  }),
  '1323': (): Land => ({
    mood: storm,
    sights: [lightningRod(), lightningRod()],
    pair: lightningRod(),
    small: [lightningRod(), crystals('#a8d8ff', '#5a4ae0')],
    slabs: ['#8a9cc0', '#5a6498'],
    hasShore: true,
  }),
  '1324': (): Land => ({
    mood: deep,
    sights: [totem('蛟', '#2f9aa8'), moonGate('#3f7a88', '#5ae0e0')],
    pair: column(130, '#6aa8a0'),
    small: [column(80, '#6aa8a0'), mushrooms('#3fc8d8', 4)],
    hasShore: true,
  }),
  '1325': (): Land => ({
    mood: market,
    sights: [stall(190), tent('#d8902a')],
    pair: lanternPole(),
    small: [lanternPole(), tent('#8a3a8a'), stall(130)],
    boards: WOOD,
  }),
  '1326': (): Land => ({
    mood: moonlit,
    sights: [moonGate('#8a68c0', '#fff0b0'), mushrooms('#e05ac0')],
    pair: mushrooms('#5a8af0', 3),
    small: [mushrooms('#e05ac0'), mushrooms('#5a8af0', 3)],
  }),
  '1327': (): Land => ({
    mood: demons,
    sights: [totem('妖', '#c8402a'), skull()],
    pair: totem('王', '#d89a2a'),
    small: [rock(8, 1.2), column(100, '#a89878')],
    slabs: ['#a89878', '#6f6a58'],
  }),
  '1328': (): Land => ({
    mood: heaven,
    sights: [pagoda(), fallenStar('#ffb04a')],
    pair: column(170, '#fff0d0'),
    small: [column(90, '#fff0d0')],
    slabs: ['#fff8e4', '#e8d0b0'],
    sky: gold,
  }),
  '1329': (): Land => ({
    mood: palace,
    sights: [moonGate('#e8c8f0', '#ffe0a0'), pavilion()],
    pair: lanternPole(),
    small: [crystals('#ffd0ff', '#a05ad0')],
    slabs: ['#f8e8ff', '#c8a8d8'],
    sky: violet,
  }),
  '1330': (): Land => ({
    mood: blades,
    sights: [groundedSword(0.16, '#d8322f', 3), groundedSword(-0.14, '#4aa0d8', 3)],
    pair: groundedSword(0.1, '#f0c04a', 2),
    small: swords(1.5),
    sky: blood,
  }),
  '1331': (): Land => ({
    mood: rift,
    sights: [claws('#3a2a5a', '#e07aff'), skull()],
    pair: crystals('#ff8ab0', '#8a1a5a'),
    small: [claws('#3a2a5a', '#e07aff'), crystals('#ff8ab0', '#8a1a5a')],
    hasShore: true,
  }),
  '1332': (): Land => ({
    mood: forge,
    sights: [furnace(), furnace()],
    size: 0.6,
    pair: brazier(),
    small: [brazier(), column(120, '#6a5a68')],
    slabs: ['#6a6470', '#403a48'],
    hasShore: true,
  }),
  '1333': (): Land => ({
    mood: court,
    sights: [throne(), totem('魔', '#a81a3a')],
    size: 0.8,
    pair: banner('魔', '#7a1230'),
    small: [banner('魔', '#7a1230'), claws('#3a1428', '#ff4a4a')],
    slabs: ['#7a3440', '#481c30'],
  }),
};

export function planLand(id: keyof typeof lands): PaintedMap {
  const land = lands[id]();
  return land.sky ? paintIslands(land) : planField(id, land.mood, land);
}
