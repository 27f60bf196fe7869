import { type GrowthName, growthLines } from '#tables/balance/growth';
import { MAX_LEVEL } from '#tables/balance/levels';
import { pieceOf } from '#tables/balance/materials';
import type { ItemCount } from '#tables/columns';
import { Chest, Gift } from '#tables/items/gifts';
import type { World } from '../World';

const MINUTE = 60;
const DAYS = 30;
/** Size of a gift, as a share of the material that a hero of level 20 gets in a day. */
const SHARE = 0.1;
const LEVEL = 20;

const some = (name: GrowthName): ItemCount => {
  const line = growthLines[name];
  return [pieceOf(line, LEVEL, 0), Math.max(1, Math.round(SHARE * line.supply(LEVEL)))];
};

/**
 * Gifts for seven daily check-ins, repeated through the month. Together with the boxes of the daily goals, they contain
 * enough items for ten draws of the sky pavilion.
 */
const week: readonly ItemCount[] = [
  some('pet'),
  [Gift.LOT, 1],
  [Gift.PILL, 3],
  some('strengthen'),
  [Gift.LOT, 1],
  some('mount'),
  [Gift.LOT, 2],
];

/**
 * Gifts for time online today. The daily race has targets in the other quarters of an hour, so that players can claim
 * something throughout an evening. Two of the gifts contain draws of the treasure hunt.
 */
const stays: readonly (readonly [minutes: number, reward: readonly ItemCount[]])[] = [
  [5, [[Chest.BRONZE, 1]]],
  [15, [[Gift.COINS, 1]]],
  [30, [[Gift.COMPASS, 1]]],
  [75, [[Chest.SILVER, 1]]],
  [105, [[Gift.SCROLL, 1]]],
  [135, [[Gift.COMPASS, 1]]],
];

export function addWelfare(world: World): void {
  for (let day = 1; day <= DAYS; day++) {
    world.add('Signin', { id: day, reward: week[(day - 1) % week.length]! });
  }
  stays.forEach(([minutes, reward], index) => {
    world.add('Online', { id: index + 1, time: minutes * MINUTE, reward });
  });
  for (let level = 10; level <= MAX_LEVEL; level += 10) {
    const reward: ItemCount[] = [
      [Gift.COMPASS, 2],
      [Chest.GOLD, Math.ceil(level / 30)],
      [Gift.SCROLL, level / 10],
    ];
    world.add('LevelBag', { id: level / 10, level, reward });
  }
}
