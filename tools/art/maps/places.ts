/**
 * Positions on each map: entrance, monsters, flights and clouds. The painter keeps these cells free of objects, and the
 * game reads them from its tables.
 */

export type Cell = readonly [column: number, row: number];

export const CELL_WIDTH = 64;
export const CELL_HEIGHT = 32;

/**
 * Rows between the gate of a field and the cell where heroes enter. Closer to the map's upper edge, the icons of the main
 * screen would cover them.
 */
const ROWS_BEFORE_GATE = 6;
/** Number of columns of a field's map. */
const COLUMNS = 40;

/** A flight of the hero from one clearing to the next, on a curve through a middle point. */
export interface Flight {
  points: readonly [start: Cell, bend: Cell, end: Cell];
  milliseconds: number;
}

export interface Place {
  name: string;
  columns: number;
  rows: number;
  /** Cell where heroes enter the map. */
  birth: Cell;
  /** Cell of the gate at the upper end of the road. Only fields have one. */
  gate?: Cell;
  /** Centres of the clearings, one for each group of monsters. */
  clearings: Cell[];
  /** Cells of each group's monsters. */
  monsters: Cell[][];
  /** The hero's flights from each clearing to the next, and from the last to the first. Only fields have them. */
  flights: Flight[];
  /** Positions of the mist that drifts above the heroes, or of the map's weather effect. */
  mist: Cell[];
  /** Name of the weather effect. */
  weather?: string;
  /** Positions of clouds far below the map. */
  clouds: Cell[];
  /** Whether the map has gaps through which a distant background is visible. */
  floats?: boolean;
  /** Whether the positions on the map are the mirror image of those on another field */
  mirrored?: boolean;
}

export type MapId =
  | '1305'
  | '1306'
  | '1307'
  | '1308'
  | '1309'
  | '1310'
  | '1311'
  | '1312'
  | '1313'
  | '1314'
  | '1315'
  | '1316'
  | '1317'
  | '1318'
  | '1319'
  | '1320'
  | '1321'
  | '1322'
  | '1323'
  | '1324'
  | '1325'
  | '1326'
  | '1327'
  | '1328'
  | '1329'
  | '1330'
  | '1331'
  | '1332'
  | '1333'
  | '1421'
  | '1422'
  | '1423'
  | '1424'
  | '1425'
  | '1426'
  | '1432'
  | '1433'
  | '1434'
  | '1436'
  | LairId;

/** Ids of the maps for a single fight. */
export type LairId = keyof typeof lairs;

/** Positions of the monsters in a group, relative to the centre of their clearing. */
const monsterSteps: Cell[] = [
  [-2, -1],
  [0, -2],
  [2, -1],
  [-2, 2],
  [2, 2],
];

/**
 * Positions of the enemies on maps for single fights, relative to the centre of the floor. The first enemy is usually
 * alone, and far enough from the entrance to hide no hero.
 */
const lairSteps: Cell[] = [
  [1, -1],
  [-1, -2],
  [2, -3],
  [-2, 2],
  [2, 2],
];

/** Cell at which the road of map 1422 divides into two. */
export const FORK: Cell = [13, 25];

/** Cells at which the three camps enter their battlefield, in the order of the camps. */
export const GATES: readonly Cell[] = [
  [4, 38],
  [18, 14],
  [32, 38],
];
export const BATTLE: Cell = [18, 38];

/** Centre of the court with four ways. */
export const COURT: Cell = [14, 22];

const woods: Ring = {
  name: '青云山麓',
  gate: [7, 14],
  clearings: [
    [7, 25],
    [27, 20],
    [32, 43],
    [22, 59],
    [7, 51],
  ],
  ways: [
    [17, 20],
    [33, 31],
    [31, 53],
    [14, 58],
    [5, 38],
  ],
  mist: [
    [18, 34],
    [36, 64],
    [4, 70],
  ],
  clouds: [],
};

const isles: Omit<Ring, 'name'> = {
  floats: true,
  gate: [8, 11],
  clearings: [
    [8, 22],
    [29, 19],
    [30, 44],
    [19, 64],
    [7, 46],
  ],
  ways: [
    [18, 20],
    [32, 31],
    [27, 55],
    [11, 57],
    [6, 34],
  ],
  mist: [
    [19, 30],
    [34, 62],
    [5, 66],
  ],
  clouds: [
    [6, 30],
    [18, 10],
    [20, 34],
    [33, 6],
    [36, 36],
    [8, 60],
    [24, 54],
    [35, 70],
    [16, 76],
  ],
};

/** Positions on fields with a road that winds down the map, and a straight one back up. */
const pass: Omit<Ring, 'name'> = {
  gate: [30, 13],
  clearings: [
    [30, 24],
    [11, 30],
    [26, 43],
    [9, 58],
    [30, 59],
  ],
  ways: [
    [20, 23],
    [17, 39],
    [18, 53],
    [20, 62],
    [36, 41],
  ],
  mist: [
    [16, 34],
    [33, 50],
    [6, 68],
  ],
  clouds: isles.clouds,
};

/** Positions on fields with streets around blocks of houses. */
const town: Omit<Ring, 'name'> = {
  gate: [20, 13],
  clearings: [
    [20, 24],
    [33, 37],
    [29, 59],
    [9, 59],
    [6, 37],
  ],
  ways: [
    [33, 24],
    [33, 50],
    [19, 59],
    [6, 50],
    [6, 24],
  ],
  mist: [
    [14, 40],
    [26, 47],
    [20, 68],
  ],
  clouds: [],
};

const temple: Place = {
  name: '葬剑古冢',
  columns: 24,
  // Enough rows for the map to continue below the entrance, where the lower bars of the screen would hide heroes.
  rows: 58,
  birth: [11, 44],
  // The first boss is close to the entrance, so that the health bar at the top of the screen does not hide it.
  ...stands([
    [11, 40],
    [11, 26],
    [11, 18],
  ]),
  flights: [],
  mist: [
    [4, 30],
    [20, 14],
  ],
  clouds: [],
};

/** Maps for single fights. They are small, because a player who comes for one fight must not wait for many pictures. */
const lairs = {
  // Maps for the stage bosses on one field of each region
  '1431': lair('青云试剑台', 'leaves'),
  '1441': lair('踏云渡口'),
  '1442': lair('幽冥鬼殿', 'fireflies'),
  '1443': lair('焚天火口', 'embers'),
  '1444': lair('寒霜雪台', 'snowfall'),
  '1445': lair('沉沙古殿', 'sandstorm'),
  '1446': lair('惊雷泽台', 'rainfall'),
  '1447': lair('万妖王座', 'fireflies'),
  '1448': lair('天墟残台'),
  '1449': lair('魔君王座', 'embers'),
  // Maps for the stage bosses on the other two fields of each region
  '1471': lair('竹海听风台', 'fireflies'),
  '1472': lair('古道烽火台', 'leaves'),
  '1476': lair('听潮石台'),
  '1477': lair('落星石坛', 'fireflies'),
  '1475': lair('枯骨滩'),
  '1478': lair('忘川渡口', 'fireflies'),
  '1479': lair('熔岩裂口', 'embers'),
  '1480': lair('炎关', 'embers'),
  '1481': lair('镜心冰台', 'snowfall'),
  '1482': lair('寒渊雪关', 'snowfall'),
  '1483': lair('石城关下'),
  '1484': lair('古国月泉'),
  '1485': lair('引雷台', 'rainfall'),
  '1486': lair('潜蛟飞瀑'),
  '1487': lair('妖集牌楼', 'embers'),
  '1488': lair('幻月花台', 'fireflies'),
  '1489': lair('断剑天台'),
  '1490': lair('倒悬宫门'),
  '1491': lair('魔渊裂口', 'embers'),
  '1492': lair('万魂炉前', 'embers'),
  // Further maps for the stage bosses in the first region
  '1493': lair('青云花坞', 'leaves'),
  '1494': lair('竹海月台', 'fireflies'),
  '1495': lair('古道枫营', 'leaves'),
  // Maps for bosses that don't belong to a stage
  '1473': lair('啸月崖'),
  '1474': lair('裂岩谷'),
  // Maps for the dungeons with upgrade materials
  '1451': lair('铸兵炉', 'embers'),
  '1452': lair('淬体泉'),
  '1453': lair('霓裳阁', 'leaves'),
  '1454': lair('御兽谷'),
  '1455': lair('符文窟', 'fireflies'),
  '1456': lair('藏经楼'),
  // Maps for towers, trials and other fights
  '1457': lair('登天洞府'),
  '1458': lair('七宝塔'),
  '1459': lair('山间客栈', 'leaves'),
  // Two opponents stand to the left and right of the floor's centre.
  '1460': { ...lair('生死台', 'embers'), birth: [5, 25] as Cell },
  '1461': lair('符阵'),
  '1462': lair('镇宗龙潭', 'rainfall'),
  '1463': lair('聚宝秘库'),
  '1464': lair('赤炎火山', 'embers'),
  '1465': lair('黑暗深渊', 'fireflies'),
  '1466': lair('灯火夜市', 'embers'),
  '1467': lair('问心境'),
  '1468': lair('红线池', 'leaves'),
};

export const places: Record<MapId, Place> = {
  ...lairs,
  // On this map, the mist consists of petals, which fall on the ponds.
  '1305': field({
    ...woods,
    mist: [
      [19, 35],
      [38, 65],
      [2, 69],
    ],
  }),
  '1306': field({ ...pass, name: '迷雾林', weather: 'fireflies' }, true),
  '1307': field({ ...town, name: '焦土荒原', weather: 'embers' }),
  '1308': field({ ...pass, name: '千里雪原', weather: 'snowfall' }),
  '1309': field({ ...woods, name: '流沙戈壁', weather: 'sandstorm' }),
  '1310': field({ ...isles, floats: false, name: '苇荡沼泽', weather: 'rainfall' }, true),
  '1311': field({ ...woods, name: '翠竹幽径', weather: 'fireflies' }, true),
  '1312': field({ ...pass, name: '云隐古道', weather: 'leaves' }),
  '1313': field({ ...pass, name: '听潮崖' }, true),
  '1314': field({ ...isles, name: '落星屿' }, true),
  '1315': field({ ...woods, name: '白骨滩' }, true),
  '1316': field({ ...isles, floats: false, name: '忘川渡', weather: 'fireflies' }),
  '1317': field({ ...pass, name: '熔岩裂谷', weather: 'embers' }),
  '1318': field({ ...woods, name: '火山口', weather: 'embers' }),
  '1319': field({ ...isles, floats: false, name: '镜心冰湖', weather: 'snowfall' }, true),
  '1320': field({ ...pass, name: '玄冰寒渊', weather: 'snowfall' }, true),
  '1321': field({ ...pass, name: '风蚀石城' }, true),
  '1322': field({ ...town, name: '沉沙古国', weather: 'sandstorm' }),
  '1323': field({ ...pass, name: '落雷池', weather: 'rainfall' }),
  '1324': field({ ...isles, floats: false, name: '潜蛟深潭' }),
  '1325': field({ ...town, name: '百妖集', weather: 'embers' }),
  '1326': field({ ...woods, name: '幻月林', weather: 'fireflies' }, true),
  '1327': field({ ...pass, name: '妖王台', weather: 'leaves' }, true),
  '1328': field({ ...isles, name: '坠星长阶' }),
  '1329': field({ ...isles, name: '倒悬宫' }, true),
  '1330': field({ ...pass, floats: true, name: '断剑天台' }),
  '1331': field({ ...pass, name: '魔渊裂口', weather: 'embers' }, true),
  '1332': field({ ...town, name: '万魂熔炉', weather: 'embers' }),
  '1333': field({ ...woods, name: '魔君王座', weather: 'embers' }),
  '1423': field({ ...isles, name: '云海浮岛' }),
  '1421': temple,
  '1432': { ...temple, name: '幽冥鬼殿' },
  '1433': { ...temple, name: '焚天火殿' },
  '1434': { ...temple, name: '寒霜雪殿' },
  '1436': { ...temple, name: '惊雷泽殿' },
  '1422': {
    name: '登天岔路',
    columns: 27,
    rows: 52,
    birth: [13, 37],
    ...stands([
      [5, 15],
      [21, 15],
    ]),
    flights: [],
    mist: [[13, 14]],
    clouds: [],
  },
  '1424': {
    name: '镇灵台',
    columns: 29,
    rows: 46,
    birth: [14, 25],
    ...stands([
      [14, 12],
      [25, 22],
      [14, 39],
      [3, 22],
    ]),
    flights: [],
    mist: [
      [4, 8],
      [25, 38],
    ],
    clouds: [],
  },
  '1426': {
    floats: true,
    name: '凌云擂台',
    columns: 24,
    rows: 50,
    birth: [10, 25],
    ...stands([[12, 25]]),
    flights: [],
    mist: [[4, 40]],
    clouds: [
      [3, 12],
      [20, 8],
      [2, 38],
      [21, 42],
    ],
  },
  '1425': {
    name: '三宗古战场',
    columns: 37,
    rows: 62,
    birth: BATTLE,
    ...stands([BATTLE]),
    flights: [],
    mist: [
      [6, 10],
      [30, 54],
    ],
    clouds: [],
  },
};

/** Returns the pixel in the centre of a cell. */
export function centreOf([column, row]: Cell): [x: number, y: number] {
  return [(column + 0.5) * CELL_WIDTH, (row + 0.5) * CELL_HEIGHT];
}

function lair(name: string, weather?: string): Place {
  return {
    name,
    columns: 15,
    rows: 48,
    birth: [6, 28],
    ...stands([[7, 24]], lairSteps),
    flights: [],
    mist: [
      [4, 19],
      [10, 30],
    ],
    weather,
    clouds: [],
  };
}

interface Ring {
  name: string;
  gate: Cell;
  clearings: Cell[];
  /** A cell on the road from each clearing to the next one. The last road leads back to the first clearing. */
  ways: Cell[];
  mist: Cell[];
  clouds: Cell[];
  floats?: boolean;
  weather?: string;
}

function field(ring: Ring, mirrored = false): Place {
  const { clearings, ways, ...others } = mirrored ? mirror(ring) : ring;
  const flights = clearings.map((clearing, index): Flight => {
    const next = clearings[(index + 1) % clearings.length]!;
    const distance = Math.hypot(...minus(centreOf(next), centreOf(clearing)));
    return {
      points: [plus(clearing, [0, 3]), ways[index]!, next],
      milliseconds: Math.round(distance / 100) * 100,
    };
  });
  // Weather effects are placed so that they are visible at every clearing.
  const mist = ring.weather
    ? clearings.flatMap((clearing) => [plus(clearing, [-2, -5]), plus(clearing, [2, 4])])
    : others.mist;
  const birth = plus(others.gate, [0, ROWS_BEFORE_GATE]);
  return {
    ...others,
    birth,
    mist,
    columns: COLUMNS,
    rows: 80,
    ...stands(clearings),
    flights,
    mirrored,
  };
}

function mirror(ring: Ring): Ring {
  const all = (cells: Cell[]) => cells.map(([column, row]): Cell => [COLUMNS - 1 - column, row]);
  return {
    ...ring,
    gate: all([ring.gate])[0]!,
    clearings: all(ring.clearings),
    ways: all(ring.ways),
    mist: all(ring.mist),
    clouds: all(ring.clouds),
  };
}

function stands(clearings: Cell[], steps = monsterSteps): Pick<Place, 'clearings' | 'monsters'> {
  const monsters = clearings.map((clearing) => steps.map((step) => plus(clearing, step)));
  return { clearings, monsters };
}

function plus([column, row]: Cell, [columns, rows]: Cell): Cell {
  return [column + columns, row + rows];
}

function minus([x, y]: Cell, [otherX, otherY]: Cell): Cell {
  return [x - otherX, y - otherY];
}
