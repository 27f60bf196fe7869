import type { World } from './World';

/** Help for the one whom a defence dungeon protects. */
export function addBuffs(world: World): void {
  world.add('Buff', { id: 1, name: '护盾', type: 1, lastTime: 10, maxNumber: 1 });
  world.add('Buff', { id: 2, name: '治疗', type: 1, starteff: 'healing', maxNumber: 1 });
  world.add('Buff', { id: 3, name: '铁壁', type: 1, lastTime: 10, maxNumber: 1 });
}
