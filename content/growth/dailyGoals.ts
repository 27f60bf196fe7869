import { ScreenId } from '#framework/core/ScreenId';
import { growthLines } from '#tables/balance/growth';
import type { ItemCount } from '#tables/columns';
import { Currency } from '#tables/items/Currency';
import { Chest, Gift } from '#tables/items/gifts';
import { TaskEvent } from '#tables/task/TaskEvent';
import type { GoalPicture } from '#tools/art/icons/goals';
import { linkTo } from '../linkTo';
import { levelFrom } from '../openings';
import type { World } from '../World';
import { type GoalKind, goalKinds } from './goalKinds';

interface DailyGoal extends Omit<GoalKind, 'screen'> {
  /** Screen where the goal is reached; missing if there is none. */
  screen?: number;
  picture: GoalPicture;
  count: number;
  points: number;
  reward: ItemCount;
}

const { pet, mount, star } = growthLines;

const skills = { event: TaskEvent.RAISE_SKILLS, screen: ScreenId.SKILL };
const feeding = { event: TaskEvent.FEED_PET, screen: ScreenId.PET };
const giving = { event: TaskEvent.GIFT, screen: ScreenId.FRIEND };
const drawing = { event: TaskEvent.DRAW, screen: ScreenId.TREASURE_HUNT };

/**
 * Daily goals that players reach in half an hour of play. All of them count actions of the day: a value such as the
 * hero's level would be reached from the start. The login itself reaches the first goal, because a main task asks
 * players to claim one.
 */
// biome-ignore format: one goal a line.
const goals: readonly DailyGoal[] = [
  { name: '登录游戏', event: TaskEvent.LOGIN, picture: 'login', count: 1, points: 10, reward: [Chest.BRONZE, 1] },
  { ...goalKinds.kill, picture: 'kill', count: 50, points: 10, reward: [Gift.PILL, 2] },
  { ...goalKinds.kill, picture: 'kill', count: 200, points: 10, reward: [Gift.PILL, 4] },
  { ...goalKinds.kill, picture: 'kill', count: 500, points: 20, reward: [Gift.SCROLL, 1] },
  { ...goalKinds.smelt, picture: 'smelt', count: 5, points: 10, reward: [growthLines.strengthen.material, 20] },
  { ...goalKinds.smelt, picture: 'smelt', count: 20, points: 10, reward: [growthLines.strengthen.material, 60] },
  { ...goalKinds.personalBoss, picture: 'personalboss', count: 1, points: 20, reward: [Chest.BRONZE, 2] },
  { ...goalKinds.personalBoss, picture: 'personalboss', count: 2, points: 20, reward: [Chest.SILVER, 1] },
  { ...skills, name: '升级技能#次', picture: 'skills', count: 5, points: 10, reward: [Gift.COINS, 2] },
  { ...feeding, name: '培养红颜#次', picture: 'pet', count: 1, points: 10, reward: [pet.material, 5] },
  { ...giving, name: '向#位好友送礼', picture: 'gift', count: 1, points: 10, reward: [Gift.COINS, 2] },
  { ...drawing, name: '寻宝#次', picture: 'draw', count: 1, points: 10, reward: [Chest.BRONZE, 2] },
  { ...goalKinds.dungeon, picture: 'dungeon', count: 2, points: 10, reward: [mount.material, 5] },
  { ...goalKinds.arena, picture: 'arena', count: 1, points: 5, reward: [Gift.PILL, 4] },
  { ...goalKinds.star, picture: 'star', count: 1, points: 5, reward: [star.material, 2] },
  { ...goalKinds.multiBoss, picture: 'multiboss', count: 1, points: 10, reward: [Chest.SILVER, 1] },
];

/** Boxes for the points of daily goals. The main screen shows one reward of each. */
const boxes: readonly (readonly [points: number, reward: ItemCount])[] = [
  [30, [Currency.DIAMOND, 50]],
  [60, [Gift.COMPASS, 3]],
  [90, [Gift.LOT, 1]],
  [120, [Gift.COMPASS, 5]],
];

export function addDailyGoals(world: World): void {
  goals.forEach(({ name, event, picture, count, points, reward, ...place }, index) => {
    world.add('DailyGoals', {
      id: index + 1,
      name: name.replace('#', String(count)),
      completeEventId: event,
      completeEventConfig: [count],
      linkPanel: linkTo(place),
      activity: points,
      itemOrder: [reward],
      startLevel: place.screen ? levelFrom(place.screen, place.tab) : 1,
      iconResource: picture,
    });
  });
  boxes.forEach(([activityValue, reward], index) => {
    world.add('DailyGoalsReward', { id: index + 1, activityValue, itemOrder: [reward] });
  });
}
