import { gainsAt } from '#tables/balance/gains';
import { growthLines } from '#tables/balance/growth';
import type { ItemCount } from '#tables/columns';
import { courses } from '#tools/art/scenes/growth/meridians';
import type { World } from '../World';

const names = ['任脉', '督脉', '冲脉', '带脉', '阴维脉', '阳维脉', '阴跷脉', '阳跷脉'];

const { steps, price, material } = growthLines.meridian;
/**
 * Number of rows in a tier of a meridian. The first row belongs to the tier itself, the others are points on the body.
 */
const LEVELS = 8;
const FIRST_NODE = 2;
/**
 * Offset that the client subtracts from the positions of all meridian points. A position is that of the point's upper
 * left corner.
 */
const ORIGIN = { x: 156, y: 208 };
const HALF_NODE = 14;

export function addMeridians(world: World): void {
  names.forEach((name, index) => {
    for (let step = 0; step <= steps; step++) addStep(world, name, index + 1, step);
  });
}

function addStep(world: World, name: string, meridian: number, step: number): void {
  const rate = Math.max(1, Math.ceil(step / LEVELS));
  const level = step - LEVELS * (rate - 1);
  const [x, y] = courses[meridian]![level - FIRST_NODE] ?? [0, 0];
  world.add('Meridians', {
    id: 1000 * meridian + 100 * rate + level,
    name,
    url: `icon_${meridian}`,
    background: `body_${meridian}`,
    meridian,
    rate,
    level,
    ...gainsAt('meridian', meridian, step),
    ...costOf(step + 1),
    zuobiaoX: x - HALF_NODE + ORIGIN.x,
    zuobiaoY: y - HALF_NODE + ORIGIN.y,
    pianyiX: ORIGIN.x,
    pianyiY: ORIGIN.y,
  });
}

/** Returns the price of a level. It is stored in the row of the level before. */
function costOf(step: number): { consume?: ItemCount } {
  const count = step <= steps ? price(step) : 0;
  return count > 0 ? { consume: [material, count] } : {};
}
