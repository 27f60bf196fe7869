import { coinsOf } from '#tables/balance/curve';
import {
  MATERIAL_TRIES,
  type MaterialGroup,
  materialGroups,
  materialsOfDungeon,
} from '#tables/balance/materials';
import type { ItemCount, Pair } from '#tables/columns';
import { Currency } from '#tables/items/Currency';
import { Chest, Gift } from '#tables/items/gifts';
import { MapType } from '#tables/map/MapType';
import type { MapId } from '#tools/art/maps/places';
import { openGifts } from '../items';
import type { World } from '../World';
import { addBoss } from './bosses';

interface Group {
  name: string;
  guardian: string;
  figure: string;
  ground: MapId;
  /** Additional reward of a victory, besides coins and the materials for upgrades. */
  more: ItemCount;
}

const groups: Record<MaterialGroup, Group> = {
  gear: {
    name: '铸兵炉',
    guardian: '守炉火灵',
    figure: 'boss_04',
    ground: '1451',
    more: [Chest.BRONZE, 1],
  },
  body: {
    name: '淬体泉',
    guardian: '镇泉石灵',
    figure: 'boss_11',
    ground: '1452',
    more: [Gift.PILL, 2],
  },
  looks: {
    name: '霓裳阁',
    guardian: '织梦幽女',
    figure: 'boss_03',
    ground: '1453',
    more: [Chest.SILVER, 1],
  },
  companions: {
    name: '御兽谷',
    guardian: '踏雪灵虎',
    figure: 'boss_02',
    ground: '1454',
    more: [Gift.COINS, 3],
  },
  runes: {
    name: '符文窟',
    guardian: '噬符骨龙',
    figure: 'boss_08',
    ground: '1455',
    more: ['13701', 2],
  },
  books: {
    name: '藏经楼',
    guardian: '守经剑灵',
    figure: 'boss_09',
    ground: '1456',
    more: [Gift.SCROLL, 1],
  },
};

const FLOORS = 10;
/** Hero's level for the first floor, and the differences in level between dungeons and between floors. */
const FIRST_LEVEL = 10;
const GROUP_LEVELS = 4;
const FLOOR_LEVELS = 7;
/** Health of the bosses in material dungeons, relative to that of a stage's boss, for a fight of twenty seconds. */
const ENDURANCE = 0.7;
const prices: Pair[] = [20, 30, 40, 60, 80].map((price, index) => [index + 1, price]);

/**
 * Adds the material dungeons, one for each kind of material with several floors, and the errands on which players send
 * gods.
 */
export function addMaterials(world: World): void {
  materialGroups.forEach((group, index) => {
    for (let floor = 1; floor <= FLOORS; floor++) addFloor(world, group, index + 1, floor);
  });
  addErrands(world);
}

function addFloor(world: World, group: MaterialGroup, type: number, floor: number): void {
  const { name, guardian, figure, ground, more } = groups[group];
  const level = FIRST_LEVEL + GROUP_LEVELS * (type - 1) + FLOOR_LEVELS * (floor - 1);
  const id = 100 * type + floor;
  const map = 38_000 + id;
  const mapType = MapType.INSTANCE;
  const boss = { id: map, name: guardian, figure, level, endurance: ENDURANCE };
  addBoss(world, { ...boss, mapType, ground });
  world.add('Materials', {
    id,
    nam: name,
    type,
    level: floor,
    start: level,
    free: MATERIAL_TRIES,
    cost: prices,
    mapId: map,
    drop: openGifts([
      ...materialsOn(floor, group, level),
      more,
      [Currency.COIN, 60 * coinsOf(level)],
    ]),
    bg: group,
    icon: `${group}_icon`,
    weekendDoub: true,
  });
}

/**
 * Returns the materials of a floor. The fourth one yields the usual amount, and each floor a twentieth more than the
 * one before.
 */
const materialsOn = (floor: number, group: MaterialGroup, level: number): ItemCount[] =>
  materialsOfDungeon(group, level).map(([id, count]) => [
    id,
    Math.max(1, Math.round(count * (0.8 + floor / 20))),
  ]);

/** Errands on which players send their gods. Better ones need more gods, and longer ones have larger rewards. */
const errands: readonly [
  name: string,
  quality: number,
  gods: number,
  time: Pair,
  ...reward: ItemCount[],
][] = [
  ['巡视山门', 2, 1, [0, 30], [Chest.BRONZE, 1]],
  ['采集灵草', 2, 1, [1, 0], [Gift.PILL, 3]],
  ['清扫古道', 2, 1, [1, 30], [Gift.COINS, 3]],
  ['护送商队', 3, 1, [1, 0], [Chest.BRONZE, 2], [Gift.STONE, 20]],
  ['驱散迷雾', 3, 2, [2, 0], [Chest.SILVER, 1], ['12001', 3]],
  ['寻访隐士', 3, 2, [3, 0], [Gift.SCROLL, 1], ['12004', 5]],
  ['镇守灵脉', 3, 2, [4, 0], [Chest.SILVER, 2], ['12005', 8]],
  ['讨伐妖巢', 4, 2, [2, 0], ['10031', 1]],
  ['探索遗迹', 4, 2, [4, 0], ['10031', 1], ['12001', 6]],
  ['修补封印', 4, 3, [6, 0], ['10031', 1], ['12004', 10]],
  ['平息山洪', 4, 3, [8, 0], ['10031', 1], ['12005', 20]],
  ['夺回圣物', 5, 3, [4, 0], ['10031', 1], ['12003', 4]],
  ['诛杀魔将', 5, 3, [8, 0], ['10031', 2], ['12007', 5]],
  ['重铸天柱', 6, 4, [6, 0], ['10031', 2], ['12006', 2]],
  ['远征九幽', 6, 4, [8, 0], ['10031', 2], ['12002', 1], [Chest.GOLD, 1]],
];
const RAREST = 6;

function addErrands(world: World): void {
  errands.forEach(([name, quality, num, time, ...reward], index) => {
    const weight = RAREST + 1 - quality;
    const des = `派遣至少${num}位仙神前往`;
    world.add('Ancient', {
      id: index + 1,
      name,
      quality,
      num,
      time,
      reward: openGifts(reward),
      weight,
      des,
    });
  });
}
