import { titleTokens } from '#tables/balance/growth';
import type { ItemCount } from '#tables/columns';
import { Currency } from '#tables/items/Currency';
import { Chest } from '#tables/items/gifts';
import type { GoalPicture } from '#tools/art/icons/goals';
import { linkTo } from '../linkTo';
import { levelFrom } from '../openings';
import { roundOff } from '../roundOff';
import type { World } from '../World';
import { type GoalKind, goalKinds } from './goalKinds';
import { godsOfTiers } from './godBook';
import { looksOfTiers } from './lookNames';

interface Chain extends GoalKind {
  picture: GoalPicture;
  /**
   * Returns the value that a goal requires, such as a level or a number of kills. Goals of a chain are counted from 1.
   */
  count(goal: number): number;
}

const GOALS = 15;
const POINTS = 10;

/**
 * Returns required numbers that grow by more than half from goal to goal, so that the last goal takes two or three
 * months.
 */
const from =
  (first: number) =>
  (goal: number): number =>
    roundOff(first * 1.6 ** (goal - 1));
/** Returns required numbers that grow in even steps, for levels and stages. */
const everySteps =
  (step: number, start = 0) =>
  (goal: number): number =>
    start + step * goal;

const chains: readonly Chain[] = [
  { ...goalKinds.level, picture: 'level', count: everySteps(5, 15) },
  { ...goalKinds.climb, picture: 'climb', count: everySteps(20) },
  { ...goalKinds.kill, picture: 'kill', count: from(500) },
  { ...goalKinds.smelt, picture: 'smelt', count: from(30) },
  { ...goalKinds.skills, picture: 'skills', count: everySteps(25) },
  { ...goalKinds.strengthen, picture: 'strengthen', count: everySteps(25) },
  { ...goalKinds.personalBoss, picture: 'personalboss', count: from(2) },
  { ...goalKinds.tower, picture: 'tower', count: everySteps(3) },
  { ...goalKinds.dungeon, picture: 'dungeon', count: from(1) },
  { ...goalKinds.gem, picture: 'gem', count: everySteps(12) },
  { ...goalKinds.star, picture: 'star', count: everySteps(15) },
  { ...goalKinds.multiBoss, picture: 'multiboss', count: from(1) },
];

/** Names of the ranks for achievements. Each rank has five stars. */
const ranks = ['初窥门径', '小试牛刀', '崭露头角', '登堂入室', '名扬四海', '出神入化', '功德圆满'];
const STARS = 5;
/** Achievement points for each star. The last star needs nearly all goals. */
const POINTS_OF_TIER = 50;
/**
 * Number of achievement stars whose rewards are gods, because the hero soon needs gods for errands. Later stars give
 * gods, weapon skins and magic treasures in turn.
 */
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
          [Currency.DIAMOND, 20 * (rank + 1)],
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
  goal % 3 === 0 ? [Chest.GOLD, Math.ceil(goal / 5)] : [Currency.DIAMOND, 10 + 2 * goal];
