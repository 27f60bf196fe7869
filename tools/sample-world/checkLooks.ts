import type { World } from './World';

const PLAIN_BLOWS = 1;
/** What a screen may show off: a figure or an effect, among others. */
const Showcase = { FIGURE: 3, EFFECT: 4 };

/** Stops at names whose meaning depends on the rest of the row: those of blows and of showcases. */
export function checkLooks(world: World): void {
  for (const { id, optype, params } of world.of('Skill')) {
    if (optype !== PLAIN_BLOWS) continue;
    for (const key of params.filter(Boolean).flatMap(effectsOfBlow)) {
      if (!(key in world.ani)) throw new Error(`Skill ${id}: there is no effect "${key}".`);
    }
  }
  for (const table of ['FunctionForecast', 'FirstCharge'] as const) {
    for (const { id, type, uri } of world.of(table)) {
      const exists =
        (type !== Showcase.FIGURE || `${uri}_ui` in world.pst) &&
        (type !== Showcase.EFFECT || uri in world.ani);
      if (!exists) throw new Error(`${table} ${id}: there is no "${uri}" to show off.`);
    }
  }
}

/** "name" has pictures for each direction, "x_name" only one. */
function effectsOfBlow(blow: unknown): string[] {
  const [name, turned] = String(blow).split('_');
  return turned ? [turned] : [0, 1, 2, 3, 4].map((direction) => `${name}_${direction}`);
}
