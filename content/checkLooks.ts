import type { World } from './World';

const PLAIN_BLOWS = 1;
/** Kinds of preview pictures that refer to a figure or an effect. */
const Showcase = { FIGURE: 3, EFFECT: 4 };

/** Throws for missing pictures whose names depend on other columns of the row: those of attacks and of previews. */
export function checkLooks(world: World): void {
  for (const { id, optype, params } of world.of('Skill')) {
    if (optype !== PLAIN_BLOWS) continue;
    for (const key of params.filter(Boolean).flatMap(effectsOfBlow)) {
      if (!(key in world.ani)) throw new Error(`Skill ${id}: there is no effect "${key}".`);
    }
  }
  checkWardrobe(world);
  for (const table of ['FunctionForecast', 'FirstCharge', 'FourteenLogin'] as const) {
    for (const { id, type, uri } of world.of(table)) {
      const exists =
        (type !== Showcase.FIGURE || `${uri}_ui` in world.pst) &&
        (type !== Showcase.EFFECT || uri in world.ani);
      if (!exists) throw new Error(`${table} ${id}: there is no "${uri}" to show off.`);
    }
  }
}

/**
 * Checks the pictures of clothes and weapons, which exist for both genders, and of magic treasures. Clothes and weapons
 * of higher levels need pictures only for screens, not for the map.
 */
function checkWardrobe(world: World): void {
  const sheets: [table: string, folder: string, look: string, endings: string[]][] = [];
  const both = (ending: string) => [`_0${ending}`, `_1${ending}`];
  for (const { url, specialEffect } of world.of('Fashion')) {
    sheets.push(['Fashion', 'n/a', url, [...both(''), ...both('_ui')]]);
    for (const [, look] of specialEffect) sheets.push(['Fashion', 'n/a', look, both('_ui')]);
  }
  for (const { bg, specialEffect } of world.of('Phantommartial')) {
    sheets.push(['Phantommartial', 'n/w', bg, [...both(''), ...both('_ui')]]);
    for (const [, look] of specialEffect) sheets.push(['Phantommartial', 'n/w', look, both('_ui')]);
  }
  for (const { bg, specialEffect } of world.of('Fabao')) {
    for (const look of [bg, ...specialEffect.map(([, grander]) => grander)]) {
      sheets.push(['Fabao', 'n/a', look, ['']]);
    }
  }
  for (const [table, folder, look, endings] of sheets) {
    for (const ending of endings) {
      const name = look + ending;
      // A weapon uses the animations of its owner and has no row of its own.
      const moves = folder === 'n/w' || name in world.pst;
      if (!moves || !world.pictures.has(`${folder}/${name}/d.json`)) {
        throw new Error(`${table}: there is no figure "${name}" in ${folder}.`);
      }
    }
  }
}

/** Returns the effects of an attack. "name" has pictures for each direction, "x_name" only one. */
function effectsOfBlow(blow: unknown): string[] {
  const [name, turned] = String(blow).split('_');
  return turned ? [turned] : [0, 1, 2, 3, 4].map((direction) => `${name}_${direction}`);
}
