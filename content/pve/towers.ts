import { ScreenId } from '#framework/core/ScreenId';
import { bossAt, coinsOf, monsterAt } from '#tables/balance/curve';
import type { GrowthLine } from '#tables/balance/GrowthLine';
import { growthLines } from '#tables/balance/growth';
import { levelOfStage, MAX_LEVEL, REGION, stageOfLevel } from '#tables/balance/levels';
import type { ItemCount } from '#tables/columns';
import { Currency } from '#tables/items/Currency';
import { Chest, Gift } from '#tables/items/gifts';
import { MapType } from '#tables/map/MapType';
import { MonsterType } from '#tables/map/MonsterCfg';
import { FORK, type MapId } from '#tools/art/maps/places';
import { addMap } from '../maps';
import { levelFrom } from '../openings';
import type { NewRow } from '../Rows';
import type { World } from '../World';
import { dungeonBosses } from './bosses';

const CAVE: MapId = '1457';
const TREASURE_TOWER: MapId = '1458';
const FORKED_ROAD: MapId = '1422';

/** Caves of the tower from bottom to top, with five floors each. */
const caves = [
  '云隐洞',
  '听松洞',
  '碧水洞',
  '飞霞洞',
  '幽篁洞',
  '落星洞',
  '镜花洞',
  '赤炎洞',
  '玄冰洞',
  '流沙洞',
  '惊雷洞',
  '断剑洞',
  '九幽洞',
  '焚心洞',
  '万骨洞',
  '倒悬洞',
  '无相洞',
  '天墟洞',
  '归元洞',
  '凌霄洞',
] as const;
const FLOORS_OF_CAVE = 5;
const FORKED_FLOOR = 3;
const FLOORS = caves.length * FLOORS_OF_CAVE;
/** Level of a hero who has just unlocked the tower. */
const FIRST_LEVEL = 15;
const TOWER_MAP = 6001;
const FORK_MAP = 6002;

/** Position of the caves on the tower's picture: horizontal distance and vertical offsets */
const STEP = 67;
const heights = [410, 200, 10, 220];

/** Monsters that guard the floors of the tower, in turn. Every fifth floor has a boss. */
const guards = [
  ['守洞灵猿', 'monster_41'],
  ['巡山灵狼', 'monster_24'],
  ['镇塔石狮', 'monster_51'],
  ['焰纹火蝠', 'monster_40'],
  ['霜纹冰魄', 'monster_42'],
  ['雷纹鼓灵', 'monster_46'],
] as const;
const GUARDS = 5;
/** Health of the tower's bosses, relative to that of a stage's boss, for a fight of twenty seconds. */
const LORD = 0.5;
const skills = ['5001', '5003'];

export function addTowers(world: World): void {
  world.add('Collection', { id: 1, name: '散落的金币', pst: 'guangquan1', max: 1, time: 5 });
  world.add('Collection', { id: 2, name: '守卫的兵器架', pst: 'guangquan1', max: 1, time: 5 });
  addMap(world, { id: TOWER_MAP, resPath: CAVE, mapType: MapType.TOWER });
  addMap(world, { id: FORK_MAP, resPath: FORKED_ROAD, mapType: MapType.TOWER });
  for (let floor = 1; floor <= FLOORS; floor++) addFloor(world, floor);
  for (let rebirth = 0; rebirth < SEVEN_TOWERS; rebirth++) addSevenTower(world, rebirth);
}

function addFloor(world: World, id: number): void {
  const cave = Math.floor((id - 1) / FLOORS_OF_CAVE);
  const place = ((id - 1) % FLOORS_OF_CAVE) + 1;
  const level = Math.round(FIRST_LEVEL + ((MAX_LEVEL - FIRST_LEVEL) * (id - 1)) / (FLOORS - 1));
  const isLast = place === FLOORS_OF_CAVE;
  const isForked = place === FORKED_FLOOR;
  const guard = 6000 + id;
  addGuard(world, guard, level, isLast);
  world.add('Tower', {
    id,
    name: caves[cave]!,
    level,
    cardnumbe: cave + 1,
    mapId: isForked ? FORK_MAP : TOWER_MAP,
    monster: [guard, isLast ? 1 : GUARDS],
    branch: isForked ? 2 : 1,
    bornPoint1: isForked ? FORK : [0, 0],
    drop: [
      [Currency.COIN, 40 * coinsOf(level)],
      [Gift.STONE, 10 + level],
      ...(isLast ? [] : [materialAt(level, id, 0.05)]),
    ],
    specialdrop: isLast
      ? [[SEVEN_TOWER_TOKEN, 1], [Chest.GOLD, 1], materialAt(level, id, 0.25), ...companionsAt(id)]
      : [],
    zuobiaoX: STEP * cave,
    zuobiaoY: heights[cave % heights.length]!,
  });
}

/**
 * Returns the items that unlock a companion. Only two floors of the tower contain some: the one in the middle and the
 * top floor.
 */
const companionsAt = (floor: number): ItemCount[] =>
  floor === FLOORS / 2 ? [['12017', 10]] : floor === FLOORS ? [['12018', 10]] : [];

function addGuard(world: World, id: number, level: number, isLord: boolean): void {
  const [name, figure] = guards[id % guards.length]!;
  const lord = dungeonBosses[id % dungeonBosses.length]!;
  const kind: Partial<NewRow<'Monster'>> = isLord
    ? { name: '洞主', type: MonsterType.BOSS, pst: lord, pak: lord, hpNum: 3 }
    : { name, type: MonsterType.ORDINARY, pst: figure, pak: figure };
  const hp = isLord ? LORD * bossAt(level).hp : monsterAt(level).hp;
  world.add('Monster', { id, level, hp: Math.round(hp), skill: skills, ...kind });
}

/**
 * Returns a share of the material that heroes of a level get in a day. The kinds of material take turns from floor to
 * floor.
 */
function materialAt(level: number, turn: number, share: number): ItemCount {
  const stage = stageOfLevel(level);
  const lines: readonly GrowthLine[] = Object.values(growthLines);
  const materials = lines.flatMap(({ material, ofMonsters, opens, supply }): [string, number][] =>
    typeof material === 'string' && ofMonsters === undefined && opens <= stage
      ? [[material, supply(level)]]
      : [],
  );
  const [id, supply] = materials[turn % materials.length] ?? [Chest.BRONZE, 20];
  return [id, Math.max(1, Math.round(share * supply))];
}

// ---- tower of seven treasures, with a version for each number of breakthroughs

const SEVEN_TOWERS = 6;
const SEVEN_FLOORS = 7;
/** Item that pays for another run through the tower of seven treasures. */
const SEVEN_TOWER_TOKEN = '10020';

function addSevenTower(world: World, rebirth: number): void {
  // The top floor has the level of a hero who has just reached this version of the tower, so that this hero can finish
  // it.
  const topLevel = Math.max(levelFrom(ScreenId.CHALLENGE_FUBEN), levelOfStage(REGION * rebirth));
  for (let floor = 1; floor <= SEVEN_FLOORS; floor++) {
    const number = SEVEN_FLOORS * rebirth + floor;
    const id = 6200 + number;
    const level = topLevel + floor - SEVEN_FLOORS;
    addGuard(world, id, level, floor === SEVEN_FLOORS);
    addMap(world, { id, resPath: TREASURE_TOWER, mapType: MapType.SEVEN_TOWER });
    world.add('MonsterPoint', { id, monsterlist: [[id]] });
    world.add('SevenTreasuresTower', {
      id: number,
      name: '七宝塔',
      level: rebirth + 1,
      cardnumbe: floor,
      rebirth,
      mapId: id,
      preview: [[Currency.COIN, 30 * coinsOf(level)], materialAt(level, number, 0.04)],
      drop: floor === SEVEN_FLOORS ? [[Chest.GOLD, 1 + rebirth]] : [],
    });
  }
}
