import { Gift } from '#tables/items/gifts';
import type { World } from '../World';
import { drawPools } from './drawPools';

/** Items that pay for a draw of the treasure hunt and of the sky pavilion. */
const tickets = [Gift.COMPASS, Gift.LOT];

export function addEvents(world: World): void {
  world.add('MoneyTree', {
    id: 1,
    buyCost: [
      [1, 10],
      [3, 20],
      [6, 50],
    ],
    // Coins that a hero of level 30 earns in half an hour.
    money: 85_000,
    probability: [
      [2, 0.15],
      [3, 0.06],
      [5, 0.02],
    ],
    buyNumber: 10,
    cd: 3600,
  });
  drawPools.forEach((pool, index) => {
    const singles = pool.flatMap(({ goods }) => (goods?.[1] === 1 ? [goods] : []));
    const others = pool.flatMap(({ goods }) => (goods && goods[1] > 1 ? [goods] : []));
    world.add('TreasureHunt', {
      id: index + 1,
      // Prizes with a count of 1 come first, because the screen shows the first prizes without their count.
      reward: [...singles, ...others],
      costs: 10,
      itemCost: [tickets[index]!, 1],
    });
  });
}
