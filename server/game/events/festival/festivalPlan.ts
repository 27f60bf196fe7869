import { festival as rules } from '#tables/balance/festival';
import type { ItemCount } from '#tables/columns';
import { Chest, Gift } from '#tables/items/gifts';
import type { Run } from '../calendar';
import type { Race } from '../race';
import { type Measure, type Offer, type Plan, sumOf, type Target } from '../TimedEvent';
import { harmOfTry } from './FestivalBoss';

interface Festival extends Plan {
  targets: readonly (Target & { txt: string })[];
  offers: readonly Offer[];
  race: Race;
}

/** Bags sold for lanterns: items, price and limit. */
const bags: readonly (readonly [ItemCount, price: number, limit: number])[] = [
  [[Gift.DIAMONDS, 1], 60, 2],
  [['12002', 1], 50, 2],
  [[Chest.GOLD, 1], 40, 3],
  [[Gift.SCROLL, 2], 30, 3],
  [[Chest.SILVER, 2], 25, 5],
  [[Chest.BRONZE, 3], 15, 10],
];
const fights = [1, 5, 10, 15, 20];
const days = [2, 3, 4];

/** Rewards for the ranking of the whole festival, from the first place to the last. */
const totalRewards: readonly (readonly ItemCount[])[] = [
  [[Gift.DIAMONDS, 3], [Chest.GOLD, 5], [rules.money, 60]],
  [[Gift.DIAMONDS, 2], [Chest.GOLD, 4], [rules.money, 50]],
  [[Gift.DIAMONDS, 1], [Chest.GOLD, 3], [rules.money, 40]],
  [[Chest.GOLD, 2], [rules.money, 30]],
  [[Chest.GOLD, 1], [rules.money, 20]],
]; // biome-ignore format: a line for each place
export const dayRewards: readonly (readonly ItemCount[])[] = [
  [[Chest.GOLD, 2], [rules.money, 20]],
  [[Chest.GOLD, 1], [rules.money, 16]],
  [[Chest.SILVER, 2], [rules.money, 12]],
  [[Chest.SILVER, 1], [rules.money, 8]],
  [[Chest.BRONZE, 2], [rules.money, 5]],
]; // biome-ignore format: a line for each place

const harm = sumOf('harmedFestivalBoss');
/** Counts the days on which the player has fought the festival's boss. */
const daysOfFights: Measure = (deeds, player, { first, last }) => {
  let sum = 0;
  for (let day = first; day <= last; day++) {
    sum += Number(deeds.count(player, 'foughtFestivalBoss', '', day, day) > 0);
  }
  return sum;
};

/** Returns the race of a day or of a whole run. All players who have hit the boss have a place. */
export const raceFor = (run: Run, rewards: readonly (readonly ItemCount[])[]): Race => ({
  measure: harm,
  anHour: harmOfTry(run),
  minimum: 1,
  places: rules.places.map((to, index) => ({ to, reward: rewards[index]! })),
});

/** Content of a run of the festival. On a new server that joins late, the targets are reduced to the remaining days. */
export function festivalPlan(run: Run): Festival {
  const length = 1 + run.last - run.first;
  const isInReach = (count: number, aDay: number): boolean => count <= aDay * length;
  return {
    name: '年兽庆典',
    targets: [
      ...fights
        .filter((goal) => isInReach(goal, rules.tries))
        .map((goal, index) => ({
          txt: '挑战年兽{0}次',
          measure: sumOf('foughtFestivalBoss'),
          goal,
          reward: [
            [Chest.SILVER, 1 + index],
            [rules.money, 5 * (index + 1)],
          ] satisfies ItemCount[],
        })),
      ...days
        .filter((goal) => isInReach(goal, 1))
        .map((goal) => ({
          txt: '参与庆典{0}天',
          measure: daysOfFights,
          goal,
          reward: [
            [Chest.GOLD, goal - 1],
            [rules.money, 5 * goal],
          ] satisfies ItemCount[],
        })),
    ],
    offers: bags.map(([goods, price, limit]) => ({
      goods: [goods],
      price: [[rules.money, price]],
      limit,
    })),
    race: raceFor(run, totalRewards),
  };
}
