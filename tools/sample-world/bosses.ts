import { bossAt, coinsOf, experienceOf } from '#tables/balance/curve';
import type { ItemCount } from '#tables/columns';
import { MonsterType } from '#tables/map/MonsterCfg';
import type { MapId } from '#tools/art/maps/places';
import type { World } from './World';

const MapType = { PERSONAL: 7 };
const GROUND: MapId = '1421';
const SHIELD = 21;

/** Name and figure of those whom a hero fights alone, each for heroes eight levels above the last. */
const personal = [
  ['嗜血狼王', 'boss_01'],
  ['踏雪虎将', 'boss_02'],
  ['石甲山神', 'boss_11'],
  ['引魂鬼母', 'boss_03'],
  ['熔岩巨灵', 'boss_04'],
  ['寒牙狼后', 'boss_05'],
  ['流沙妖皇', 'boss_10'],
  ['怒雷蛟王', 'boss_07'],
  ['枯骨魔蛟', 'boss_08'],
  ['残剑之灵', 'boss_09'],
  ['焚天炎君', 'boss_06'],
  ['镇岳魔神', 'boss_11'],
] as const;
const LEVELS = 8;
/** How much longer a boss holds out than that of a stage. */
const ENDURANCE = 1.5;

export function addBosses(world: World): void {
  world.add('Buff', { id: SHIELD, name: '护体神光', type: 1, lastTime: 8, maxNumber: 1 });
  personal.forEach(([name, figure], index) => {
    const level = LEVELS * (index + 1);
    const map = 3101 + index;
    addBoss(world, { id: map, name, figure, level, mapType: MapType.PERSONAL });
    const reward = personalReward(level);
    world.add('PersonalBOSS', {
      id: index + 1,
      lv: level,
      map,
      blood: [0.8, 0.5, 0.2],
      shield: SHIELD,
      url: figure,
      times: 2,
      reward,
      preview: reward,
    });
  });
  world.add('Timeboss', {
    id: 1,
    mapTime: 1200,
    monster: 201,
    bossTime: [
      [12, 30],
      [20, 0],
    ],
    cost: 20,
    revivecd: 20,
    preview: [
      ['10101', 50],
      ['10003', 3],
    ],
  });
}

interface Boss {
  /** Of the boss and of its map. */
  id: number;
  name: string;
  figure: string;
  level: number;
  mapType: number;
}

function addBoss(world: World, { id, name, figure, level, mapType }: Boss): void {
  world.add('Monster', {
    id,
    name,
    type: MonsterType.BOSS,
    pst: figure,
    pak: figure,
    level,
    hp: Math.round(ENDURANCE * bossAt(level).hp),
    hpNum: 3,
    skill: ['5001', '5004'],
    drop: [['10301', 10 * experienceOf(level)]],
  });
  world.add('MapLine', { id, resPath: GROUND, mapType });
  world.add('MonsterPoint', { id, monsterlist: [[id]] });
}

const personalReward = (level: number): ItemCount[] => [
  ['10002', 10 + 2 * level],
  ['10201', 60 * coinsOf(level)],
  ['10008', 1],
];
