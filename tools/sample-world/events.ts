import type { World } from './World';

export function addEvents(world: World): void {
  world.add('MoneyTree', {
    id: 1,
    buyCost: [
      [1, 10],
      [3, 20],
      [6, 50],
    ],
    // Half an hour's, at level 30.
    money: 85_000,
    probability: [
      [2, 0.15],
      [3, 0.06],
      [5, 0.02],
    ],
    buyNumber: 10,
    cd: 3600,
  });
  for (const [id, ticket] of [
    [1, '10007'],
    [2, '10033'],
  ] as const) {
    world.add('TreasureHunt', {
      id,
      reward: [
        ['20103', 1],
        ['20203', 1],
        ['20303', 1],
        ['10101', 100],
        ['10003', 1],
        ['10004', 1],
        ['10002', 10],
      ],
      costs: 10,
      itemCost: [ticket, 1],
    });
  }
}
