import { AUTUMN, BLOSSOM, GREEN, JADE, type Leaves, MAPLE, OLIVE, PINE } from './props/trees';

/** Colours and plants of a region. */
export interface Mood {
  /** Colours of the ground from the upper left to the lower right corner of a map. */
  meadow: readonly [string, string, string];
  /**
   * Large faint patches on the ground, as red, green and blue: warm ones like sunlight, dark ones like shade, and
   * bright green ones
   */
  patches: readonly [sun: string, shade: string, fresh: string];
  /** Colours of single blades of grass, and of the tufts in front of objects. */
  grass: readonly [string, string, string];
  /** Colours of flowers, which grow in groups of one colour. */
  flowers: readonly string[];
  sand: string;
  bank: string;
  water: string;
  /** Colour of the centre of ponds, as red, green and blue. */
  depth: string;
  hasLotus: boolean;
  /** Colours of leaves in the woods. Each clearing has a wood of its own. */
  woods: readonly (readonly Leaves[])[];
  pines: Leaves;
  hasBamboo: boolean;
  /** Colours of the sunlight and of the shade. */
  light: readonly [string, string];
  /**
   * Characters on the field's signs: above the entrance, on the wall, on the stone of the third clearing and on the
   * banner of the fourth.
   */
  words: readonly [gate: string, wall: string, stele: string, banner: string];
}

export const forest: Mood = {
  meadow: ['#a5d36f', '#7dbb66', '#5fa873'],
  patches: ['248,240,130', '28,96,84', '120,220,150'],
  grass: ['rgba(38,104,70,.55)', 'rgba(215,240,130,.6)', 'rgba(120,190,90,.8)'],
  flowers: ['#ffffff', '#ffd84f', '#ff9fc4', '#b79bff', '#ff8f5a'],
  sand: '#e6cb96',
  bank: '#b98f5f',
  water: '#55bccd',
  depth: '22,84,140',
  hasLotus: true,
  woods: [[JADE], [OLIVE], [AUTUMN, AUTUMN, OLIVE], [GREEN, GREEN, JADE, OLIVE], [BLOSSOM, GREEN]],
  pines: PINE,
  hasBamboo: true,
  light: ['rgba(255,225,150,.3)', 'rgba(50,60,170,.4)'],
  words: ['仙门', '福', '剑冢', '寨'],
};

/** A dark green region with bamboo. */
export const bamboo: Mood = {
  ...forest,
  meadow: ['#8fd0a8', '#5fb090', '#3f8f88'],
  patches: ['220,255,190', '16,80,100', '110,230,190'],
  sand: '#d0d8c0',
  bank: '#7f9880',
  woods: [[GREEN], [JADE, GREEN], [JADE], [JADE, GREEN, JADE, GREEN], [BLOSSOM, JADE]],
  light: ['rgba(210,255,220,.3)', 'rgba(20,70,150,.45)'],
  words: ['竹径', '静', '竹冢', '寨'],
};

/** A region in the mountains, where it is always autumn. */
export const highland: Mood = {
  ...forest,
  meadow: ['#f0cf7a', '#dba860', '#b8805a'],
  patches: ['255,230,140', '120,50,50', '250,180,90'],
  grass: ['rgba(140,80,40,.5)', 'rgba(255,235,150,.6)', 'rgba(200,140,70,.8)'],
  sand: '#dccab8',
  woods: [[AUTUMN], [MAPLE], [AUTUMN, MAPLE], [AUTUMN, AUTUMN, OLIVE], [MAPLE, AUTUMN]],
  hasBamboo: false,
  light: ['rgba(255,220,140,.35)', 'rgba(120,30,90,.4)'],
  words: ['古道', '云', '剑冢', '营'],
};

const SNOWY: Leaves = ['#6f9cc0', '#c4def0', '#ffffff'];

export const snow: Mood = {
  ...forest,
  meadow: ['#f4faff', '#dcebf8', '#bcd4ec'],
  patches: ['255,255,255', '110,150,200', '200,230,255'],
  grass: ['rgba(110,150,190,.5)', 'rgba(255,255,255,.8)', 'rgba(160,195,225,.7)'],
  flowers: ['#9fdcff', '#ffffff', '#c8b8ff'],
  sand: '#aabcd8',
  bank: '#8fa4c0',
  water: '#a4e0f4',
  depth: '60,120,190',
  hasLotus: false,
  woods: [[SNOWY], [SNOWY], [SNOWY, ['#4a7896', '#8fb8cf', '#eaf6ff']], [SNOWY], [SNOWY]],
  pines: ['#3f6f8f', '#8fb8d0', '#ffffff'],
  hasBamboo: false,
  light: ['rgba(230,245,255,.35)', 'rgba(70,90,190,.35)'],
  words: ['雪关', '寒', '冰魄', '霜'],
};

const PALM: Leaves = ['#5a7a34', '#93a848', '#d8d478'];

export const desert: Mood = {
  ...forest,
  meadow: ['#f2d896', '#e4bd78', '#cf9c66'],
  patches: ['255,240,180', '150,90,60', '240,200,120'],
  grass: ['rgba(150,110,60,.45)', 'rgba(255,240,180,.6)', 'rgba(180,160,80,.7)'],
  flowers: ['#ff8f6a', '#ffffff', '#ffd84f'],
  sand: '#e8cf9c',
  bank: '#b07a4c',
  water: '#4fc8b8',
  depth: '16,100,120',
  woods: [[PALM], [PALM], [['#8a5a34', '#c08a4c', '#ecc47a']], [PALM], [PALM, OLIVE]],
  pines: ['#4f6a3a', '#86984e', '#c8cc80'],
  hasBamboo: false,
  light: ['rgba(255,230,150,.35)', 'rgba(150,50,90,.3)'],
  words: ['沙关', '驼', '古国', '沙'],
};

const EMBERS: Leaves = ['#3a1a24', '#a8322a', '#ff9a3a'];

export const fire: Mood = {
  ...forest,
  meadow: ['#6a4a50', '#513844', '#3a2a3c'],
  patches: ['255,120,50', '20,10,30', '150,60,50'],
  grass: ['rgba(30,16,30,.6)', 'rgba(255,150,70,.5)', 'rgba(120,70,70,.7)'],
  flowers: ['#ffb04a', '#ff6a3a'],
  sand: '#9a7a74',
  bank: '#4a2c34',
  water: '#ff8a2a',
  depth: '255,220,90',
  hasLotus: false,
  woods: [[EMBERS], [['#2a1c2a', '#4a3440', '#7a5a5a']], [EMBERS], [EMBERS, MAPLE], [MAPLE]],
  pines: ['#1f1420', '#4a2c34', '#a04a34'],
  hasBamboo: false,
  light: ['rgba(255,150,80,.35)', 'rgba(60,10,60,.4)'],
  words: ['炎关', '焰', '熔心', '火'],
};

const WITHERED: Leaves = ['#2a2a4a', '#5a5a8a', '#a8a0d0'];

export const ghost: Mood = {
  ...forest,
  meadow: ['#7a8f96', '#5c7286', '#454f74'],
  patches: ['170,255,210', '20,16,50', '110,140,190'],
  grass: ['rgba(26,30,60,.5)', 'rgba(170,230,210,.5)', 'rgba(110,140,150,.7)'],
  flowers: ['#ff5a6a', '#ff8a8a', '#c8a8ff'],
  sand: '#b4aab4',
  bank: '#5a5068',
  water: '#5fb89a',
  depth: '20,60,80',
  woods: [[WITHERED], [['#243a44', '#3f6a6a', '#86b8a0']], [WITHERED], [WITHERED, MAPLE], [MAPLE]],
  pines: ['#1c2440', '#3a4a6a', '#7a90a8'],
  hasBamboo: false,
  light: ['rgba(190,255,220,.2)', 'rgba(40,10,110,.45)'],
  words: ['幽冥', '魂', '忘川', '鬼'],
};

export const marsh: Mood = {
  ...forest,
  meadow: ['#8fb88a', '#5f9480', '#3f6f7f'],
  patches: ['230,240,140', '16,50,80', '110,200,180'],
  grass: ['rgba(20,70,70,.6)', 'rgba(210,240,150,.6)', 'rgba(90,160,120,.8)'],
  flowers: ['#ffe35a', '#8fdcff', '#ffffff'],
  sand: '#b8b08a',
  bank: '#6a6048',
  water: '#3f98b8',
  depth: '16,40,110',
  woods: [[JADE], [['#1f5a6a', '#3a8f98', '#8fe0d0']], [JADE], [GREEN, JADE], [OLIVE]],
  light: ['rgba(200,230,255,.25)', 'rgba(30,30,140,.45)'],
  words: ['雷泽', '雷', '蛟潭', '泽'],
};

const CORALS: Leaves = ['#2a1650', '#6a2f98', '#e07ae8'];

/** A dark region with glowing crystals. */
export const abyss: Mood = {
  ...ghost,
  meadow: ['#4a3f6e', '#352c5a', '#221c40'],
  patches: ['200,110,255', '8,4,24', '90,80,200'],
  grass: ['rgba(14,8,34,.6)', 'rgba(200,130,255,.5)', 'rgba(90,80,150,.7)'],
  flowers: ['#e07aff', '#7ac8ff'],
  sand: '#6f6288',
  bank: '#2a2040',
  water: '#7a4ae0',
  depth: '190,120,255',
  woods: [[CORALS], [['#1a2050', '#3a4a98', '#7ac8e8']], [CORALS], [CORALS], [CORALS]],
  pines: ['#140e2c', '#2f2658', '#7a5ab8'],
  light: ['rgba(210,150,255,.25)', 'rgba(20,0,70,.5)'],
  words: ['深渊', '渊', '沉渊', '渊'],
};

/** A red night with lanterns. */
export const feast: Mood = {
  ...forest,
  meadow: ['#8a4a5a', '#5f2f4a', '#3f1f3c'],
  patches: ['255,150,80', '30,8,30', '220,70,60'],
  grass: ['rgba(40,10,30,.55)', 'rgba(255,180,110,.5)', 'rgba(170,70,70,.7)'],
  flowers: ['#ffd84f', '#ff6a4a', '#ffb0a0'],
  sand: '#b07a70',
  bank: '#5a2a34',
  woods: [[MAPLE], [BLOSSOM], [MAPLE], [MAPLE, BLOSSOM], [BLOSSOM]],
  pines: ['#2a1430', '#5f2a4a', '#c8604a'],
  hasBamboo: false,
  light: ['rgba(255,190,110,.3)', 'rgba(60,0,50,.45)'],
  words: ['灯市', '福', '瑞', '宴'],
};
