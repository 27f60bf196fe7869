import type { World } from './World';

/** Where an effect shows that lasts as long as its buff. */
const CHEST = 2;
/** What everybody sees around those whom nothing can hurt. */
export const bubble = { special: 'buff_hudun', speciallayer: CHEST } as const;

export function addBuffs(world: World): void {
  addHelp(world);
  world.add('Buff', {
    id: 11,
    name: '中毒',
    type: 2,
    lastTime: 3,
    triggerInterval: 1,
    /** The share of the attacker's force that each tick takes. */
    effectvalue1: 0.5,
    special: 'buff_zhongdu',
    speciallayer: CHEST,
    maxNumber: 1,
  });
}

/** For the one whom a defence dungeon protects. */
function addHelp(world: World): void {
  world.add('Buff', { id: 1, name: '护盾', type: 1, lastTime: 10, maxNumber: 1, ...bubble });
  world.add('Buff', { id: 2, name: '治疗', type: 1, starteff: 'healing', maxNumber: 1 });
  world.add('Buff', {
    id: 3,
    name: '铁壁',
    type: 1,
    lastTime: 10,
    maxNumber: 1,
    ...bubble,
    special: 'buff_tiebi',
  });
}
