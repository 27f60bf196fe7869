import type { World } from './World';

/** Height of an effect on a unit: around its chest. */
const CHEST = 2;
/** Effect around invulnerable units, which all players see. */
export const bubble = { special: 'buff_hudun', speciallayer: CHEST } as const;

export function addBuffs(world: World): void {
  addHelp(world);
  world.add('Buff', {
    id: 11,
    name: '中毒',
    type: 2,
    lastTime: 3,
    triggerInterval: 1,
    /** Share of the attacker's power that each tick causes as damage. */
    effectvalue1: 0.5,
    special: 'buff_zhongdu',
    speciallayer: CHEST,
    maxNumber: 1,
  });
}

/** Adds the buffs for the unit that players defend in a dungeon. */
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
