import { ScreenId } from '#framework/core/ScreenId';
import { titleTokens } from '#tables/balance/growth';
import type { ItemCount } from '#tables/columns';
import { TaskEvent } from '#tables/task/TaskEvent';
import type { GoalPicture } from '#tools/art/icons/goals';
import { godsOfTiers } from './godBook';
import { linkTo, type Place } from './linkTo';
import { looksOfTiers } from './lookNames';
import { levelFrom } from './openings';
import { roundOff } from './roundOff';
import type { World } from './World';

/** With where to go for it. */
interface Chain extends Place {
  /** `#` stands for the count. */
  name: string;
  event: number;
  picture: GoalPicture;
  /** How much the goal of a number asks for, from 1 on. */
  count(goal: number): number;
}

const GOALS = 15;
const POINTS = 10;

/** Counts grow by more than half from goal to goal, so that the last one takes two or three months. */
const from =
  (first: number) =>
  (goal: number): number =>
    roundOff(first * 1.6 ** (goal - 1));
/** Levels and stages rise in even steps. */
const everySteps =
  (step: number, start = 0) =>
  (goal: number): number =>
    start + step * goal;

const chains: readonly Chain[] = [
  {
    name: '等级达到#级',
    event: TaskEvent.LEVEL,
    picture: 'level',
    count: everySteps(5, 15),
    screen: ScreenId.CUSTOMS,
  },
  {
    name: '通关#个关卡',
    event: TaskEvent.CLIMB,
    picture: 'climb',
    count: everySteps(20),
    screen: ScreenId.CUSTOMS,
  },
  {
    name: '击败#只怪物',
    event: TaskEvent.KILL_ANY,
    picture: 'kill',
    count: from(500),
    screen: ScreenId.CUSTOMS,
  },
  {
    name: '熔炼#件装备',
    event: TaskEvent.SMELT,
    picture: 'smelt',
    count: from(30),
    screen: ScreenId.BAG,
  },
  {
    name: '技能总等级达到#级',
    event: TaskEvent.SKILL_LEVELS,
    picture: 'skills',
    count: everySteps(25),
    screen: ScreenId.SKILL,
  },
  {
    name: '装备强化#次',
    event: TaskEvent.STRENGTHEN,
    picture: 'strengthen',
    count: everySteps(25),
    screen: ScreenId.EQUIP,
  },
  {
    name: '击败#次个人首领',
    event: TaskEvent.PERSONAL_BOSS,
    picture: 'personalboss',
    count: from(2),
    screen: ScreenId.BOSS,
  },
  {
    name: '登上通天塔#层',
    event: TaskEvent.TOWER,
    picture: 'tower',
    count: everySteps(3),
    screen: ScreenId.TOWER,
  },
  {
    name: '通关#次材料副本',
    event: TaskEvent.MATERIAL_DUNGEON,
    picture: 'dungeon',
    count: from(1),
    screen: ScreenId.FUBEN_MATERIALS,
  },
  {
    name: '镶嵌宝石#次',
    event: TaskEvent.GEM,
    picture: 'gem',
    count: everySteps(12),
    screen: ScreenId.EQUIP,
    tab: 1,
  },
  {
    name: '装备升星#次',
    event: TaskEvent.STAR,
    picture: 'star',
    count: everySteps(15),
    screen: ScreenId.EQUIP,
    tab: 2,
  },
  {
    name: '击败#次多人首领',
    event: TaskEvent.MULTI_BOSS,
    picture: 'multiboss',
    count: from(1),
    screen: ScreenId.BOSS,
    tab: 1,
  },
];

/** Each rank of five stars. */
const ranks = ['初窥门径', '小试牛刀', '崭露头角', '登堂入室', '名扬四海', '出神入化', '功德圆满'];
const STARS = 5;
/** The last tier asks for all but a few goals. */
const POINTS_OF_TIER = 50;
/** The first tiers bring gods, as these are soon sent on errands, the next ones a god and two looks by turns. */
const FIRST_GODS = 5;
const treats = [
  ...godsOfTiers.slice(0, FIRST_GODS),
  ...godsOfTiers
    .slice(FIRST_GODS)
    .flatMap((god, turn) => [god, ...looksOfTiers.slice(2 * turn, 2 * turn + 2)]),
];

export function addGoals(world: World): void {
  chains.forEach((chain, index) => {
    addChain(world, chain, index + 1);
  });
  ranks.forEach((levelName, rank) => {
    for (let star = 1; star <= STARS; star++) {
      const id = STARS * rank + star;
      const treat = treats[id - 1];
      world.add('AchieveGoalsReward', {
        id,
        levelName,
        levelStar: star,
        name: `成就${id}阶`,
        activityValue: POINTS_OF_TIER * id,
        itemOrder: [
          ...(treat ? [[treat, 1] as const] : []),
          [titleTokens[id % titleTokens.length]!, 2 + rank],
          ['10101', 5 * (rank + 1)],
        ],
      });
    }
  });
}

function addChain(
  world: World,
  { name, event, picture, count, ...place }: Chain,
  group: number,
): void {
  for (let goal = 1; goal <= GOALS; goal++) {
    const id = 100 * group + goal;
    const asked = count(goal);
    world.add('AchieveGoals', {
      id,
      name: name.replace('#', String(asked)),
      group,
      completeEventId: event,
      completeEventConfig: [asked],
      linkPanel: linkTo(place),
      activity: POINTS,
      itemOrder: [prizeOf(goal)],
      startLevel: levelFrom(place.screen, place.tab),
      iconResource: picture,
      nextId: goal < GOALS ? id + 1 : 0,
    });
  }
}

const prizeOf = (goal: number): ItemCount =>
  goal % 3 === 0 ? ['10009', Math.ceil(goal / 5)] : ['10101', goal];
