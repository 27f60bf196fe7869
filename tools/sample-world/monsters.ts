import { MonsterType } from '#tables/map/MonsterCfg';
import { experienceOf, monsterAt } from './balance';
import type { World } from './World';

export function addMonsters(world: World): void {
  world.add('Monster', {
    id: 101,
    name: '游荡小鬼',
    type: MonsterType.ORDINARY,
    ...figure('monster_13'),
    ...living(1),
    drop: [
      ['10301', experienceOf(1)],
      ['10201', 20],
      ['20101', 1],
      ['10002', 1],
    ],
  });
  world.add('Monster', {
    id: 102,
    name: '青鬃狼',
    type: MonsterType.ORDINARY,
    ...figure('monster_24'),
    ...living(5),
    skill: ['5003', '5002'],
    drop: [
      ['10301', experienceOf(5)],
      ['10201', 60],
      ['20202', 1],
      ['10002', 1],
    ],
  });
  world.add('Monster', {
    id: 201,
    name: '赤炎魔君',
    type: MonsterType.BOSS,
    ...figure('boss_06'),
    ...living(5),
    skill: ['5001', '5004'],
    hp: 8 * monsterAt(5).hp,
    hpNum: 3,
    drop: [
      ['10301', 8 * experienceOf(5)],
      ['10201', 500],
      ['20103', 1],
      ['10003', 1],
    ],
  });
}

const figure = (name: string) => ({ pst: name, pak: name });
const living = (level: number) => ({ level, hp: monsterAt(level).hp, skill: ['5001'] });
