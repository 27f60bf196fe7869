import type { World } from './World';

export function addArena(world: World): void {
  world.add('Arena', {
    id: 1,
    buymoney: [
      [1, 20],
      [3, 50],
      [6, 100],
    ],
  });
  world.add('SanQian', {
    id: 1,
    win: 3,
    fail: 1,
    time: '12:00-14:00|19:00-21:00',
    mateNumber: 10,
    doubleConsume: 50,
  });
}
