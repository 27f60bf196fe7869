import type { World } from './World';

export function addCamp(world: World): void {
  world.add('TribeBattle', {
    id: 1,
    name: '宗门争锋',
    startDay2: [3, 6],
    time: '21:00',
    lastTime: 1800,
    cost: 20,
    revivecd: 15,
  });
}
