import type { World } from './World';

const camps = ['青云宗', '天剑门', '逍遥谷'];

export function addCamp(world: World): void {
  camps.forEach((name, index) => {
    world.add('TribeType', { id: index + 1, name });
  });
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
