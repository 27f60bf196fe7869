import { ScreenId } from '#framework/core/ScreenId';
import { bossAt, heroAt } from '#tables/balance/curve';
import { gainsAt } from '#tables/balance/gains';
import { growthLines } from '#tables/balance/growth';
import { growthAt } from '#tables/balance/growthAt';
import { levelOfStage, MAX_LEVEL, REGION } from '#tables/balance/levels';
import { Currency } from '#tables/items/Currency';
import { Chest } from '#tables/items/gifts';
import { MapType } from '#tables/map/MapType';
import { MonsterType } from '#tables/map/MonsterCfg';
import { TaskEvent } from '#tables/task/TaskEvent';
import { TrialKind } from '#tables/task/TransmigrateGoalsCfg';
import type { MapId } from '#tools/art/maps/places';
import { linkTo, type Place } from '../linkTo';
import type { NewRow } from '../Rows';
import type { World } from '../World';
import { dailyDeeds, timesUntil } from './dailyDeeds';
import { godsOfBreakthroughs } from './godBook';
import { looksOfBreakthroughs } from './lookNames';

/**
 * Maps of the breakthroughs' trials: a hall for the fight against the hero's shadow, and islands above the clouds for
 * the lightning.
 */
const grounds: Record<number, MapId> = { [TrialKind.FIGHT]: '1467', [TrialKind.THUNDER]: '1423' };
const { steps, late } = growthLines.breakthrough;
/** Number of breakthroughs on the main path, one at the end of each region. */
const REGIONS = steps - late;
/**
 * Share by which the trial of each breakthrough after the last stage is harder than the one before. The hero's level no
 * longer increases then.
 */
const LATE_GROWTH = 0.04;
const prizes = [...looksOfBreakthroughs, ...godsOfBreakthroughs];
/** Length of the lightning trial. An average hero survives about twenty strikes, one every two seconds. */
const THUNDER_SECONDS = 30;
const NOBODY_ENDS_IT = 1000;

/** A condition with the screen where it can be met. */
interface Condition extends Place {
  name: string;
  event: number;
  count: number;
}

/** Additional conditions of breakthroughs. Each breakthrough has two of them in turn, besides a stage and a level. */
const deeds: readonly ((stage: number, level: number) => Condition)[] = [
  (stage) => ({
    name: '击败个人首领',
    event: TaskEvent.PERSONAL_BOSS,
    count: 2 * stage,
    screen: ScreenId.BOSS,
    tab: 0,
  }),
  (_, level) => ({
    name: '装备强化次数',
    event: TaskEvent.STRENGTHEN,
    count: 2 * level,
    screen: ScreenId.EQUIP,
  }),
  (_, level) => ({
    name: '技能总等级',
    event: TaskEvent.SKILL_LEVELS,
    count: 2 * level,
    screen: ScreenId.SKILL,
  }),
  (stage) => ({
    name: '完成成就',
    event: TaskEvent.ACHIEVEMENT,
    count: 6 * stage,
    screen: ScreenId.VITALITY,
    tab: 2,
  }),
  (stage) => ({
    name: '装备升星次数',
    event: TaskEvent.STAR,
    count: 6 * stage,
    screen: ScreenId.EQUIP,
    tab: 2,
  }),
  (stage) => ({
    name: '镶嵌宝石次数',
    event: TaskEvent.GEM,
    count: 5 * stage,
    screen: ScreenId.EQUIP,
    tab: 1,
  }),
];

export function addBreakthroughs(world: World): void {
  for (let stage = 1; stage <= steps; stage++) {
    const level = stage < REGIONS ? levelOfStage(REGION * stage) : MAX_LEVEL;
    const growth = 1 + LATE_GROWTH * Math.max(0, stage - REGIONS);
    const map = 45_000 + stage;
    const type = stage % 2 === 1 ? TrialKind.FIGHT : TrialKind.THUNDER;
    addTrial(world, { id: map, level, growth, type });
    const conditions =
      stage > REGIONS ? lateConditions(stage - REGIONS) : conditionsOf(stage, level);
    conditions.forEach(({ name, event, count, ...place }, index) => {
      world.add('TransmigrateGoals', {
        id: 10 * stage + index,
        id2: stage,
        name,
        completeEventId: event,
        completeEventConfig: [count],
        linkPanel: linkTo(place),
        ...gainsAt('breakthrough', 1, stage),
        itemOrder: [
          [prizes[stage - 1]!, 1],
          [Currency.DIAMOND, stage <= 2 ? 200 * stage : 60 * stage],
          ['12034', 1],
          [Chest.GOLD, stage],
        ],
        transmigrateLv: stage,
        name2: `${stage}转`,
        mapid: map,
        need: expectedPower(world, level, growth),
        type,
        time: type === TrialKind.THUNDER ? THUNDER_SECONDS : 0,
      });
    });
  }
}

function conditionsOf(stage: number, level: number): Condition[] {
  const first = 2 * (stage - 1);
  return [
    {
      name: '通关关卡',
      event: TaskEvent.CLIMB,
      count: REGION * stage,
      screen: ScreenId.CUSTOMS,
    },
    { name: '角色等级', event: TaskEvent.LEVEL, count: level, screen: ScreenId.CUSTOMS },
    deeds[first % deeds.length]!(stage, level),
    deeds[(first + 1) % deeds.length]!(stage, level),
  ];
}

const lateConditions = (late: number): Condition[] =>
  Object.values(dailyDeeds).map((deed) => ({ ...deed, count: timesUntil(late, deed) }));

/** Difference between the ids of the shadows that men and women fight in the same trial */
const HEROINES = 500;

interface Trial {
  id: number;
  level: number;
  growth: number;
  type: number;
}

function addTrial(world: World, { id, level, growth, type }: Trial): void {
  const shadow: Partial<NewRow<'Monster'>> = { name: '心魔', skill: ['5001', '5004'] };
  const thunder = { name: '雷劫', skill: ['5005'], hp: NOBODY_ENDS_IT * bossAt(level).hp };
  const looks = type === TrialKind.FIGHT ? ['shadow_01', 'shadow_02'] : ['shadow_01'];
  const enemies = looks.map((look, index) => {
    const enemy = id + index * HEROINES;
    world.add('Monster', {
      id: enemy,
      type: MonsterType.BOSS,
      pst: look,
      pak: look,
      level,
      hp: Math.round(growth * bossAt(level).hp),
      hpNum: 3,
      ...(type === TrialKind.FIGHT ? shadow : thunder),
    } as NewRow<'Monster'>);
    return enemy;
  });
  world.add('MapLine', { id, resPath: grounds[type]!, mapType: MapType.BREAKTHROUGH });
  world.add('MonsterPoint', { id, monsterlist: [enemies] });
}

/** Returns the combat power of an average hero of a level, increased by a share. */
function expectedPower(world: World, level: number, more: number): number {
  const hero: Partial<Record<string, number>> = { ...heroAt(level) };
  const powers = world
    .of('Attribute')
    .map(({ name, parameter, combatPower }) => ((hero[name] ?? 0) / parameter) * combatPower);
  const power = more * growthAt(level) * powers.reduce((sum, each) => sum + each, 0);
  return Math.round(power / 1000) * 1000;
}
