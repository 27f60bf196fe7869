import type { World } from './World';

export function addDungeons(world: World): void {
  world.add('Guard', {
    id: 1,
    name: '守护仙灵',
    reward: [
      ['10201', 2000],
      ['10002', 10],
    ],
    max: 2,
    buffCd: 30,
    cost: 20,
    revivecd: 10,
    brushcd: 15,
    mapTime: 600,
  });
  world.add('KillFormation', {
    id: 1,
    count: 1,
    reward: [
      ['10201', 5000],
      ['10003', 2],
    ],
    time: 300,
  });
}
