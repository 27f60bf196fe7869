import type { World } from './World';

export function addBosses(world: World): void {
  world.add('Timeboss', {
    id: 1,
    mapTime: 1200,
    monster: 201,
    bossTime: [
      [12, 30],
      [20, 0],
    ],
    cost: 20,
    revivecd: 20,
    preview: [
      ['10101', 50],
      ['10003', 3],
    ],
  });
}
