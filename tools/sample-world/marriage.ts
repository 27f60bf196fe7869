import type { World } from './World';

export function addMarriage(world: World): void {
  world.add('Marry', {
    id: 1,
    expend1: [['10005', 1]],
    expend2: 520,
    reward: [
      [20, '10201', 1000],
      [60, '10201', 3000],
      [100, '10101', 20],
    ],
    divorce: 100,
    intimacyCost: ['10006', 1],
    houseCost: ['10006', 1],
  });
}
