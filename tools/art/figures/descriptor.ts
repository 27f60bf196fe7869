import { boundsOf } from '../common/bounds';
import { SHEET_SCALE } from '../common/Cell';
import type { ArtRow } from '../job';
import type { Action } from './actions';
import type { Figure } from './Figure';
import { type Direction, directions } from './View';

/**
 * Returns a number that tells the game which sheets a figure has. 0: one sheet for each direction, which the game loads
 * when the figure first faces that way. 1: one sheet for each action, for figures that are painted from one side only.
 */
const sheetsFor = (front?: Direction): number => Number(front !== undefined);

/** Number of the first action that is an attack. */
const FIRST_ATTACK = 11;

/** Distance in pixels between the top of a figure and its name and health bar. */
const HEAD_ROOM = 7;

/**
 * Returns the table row with a figure's animations, the heights of its head and chest, and the points where projectiles
 * start.
 */
export function descriptor(
  name: string,
  actions: readonly Action[],
  /** The figure at its original size, which is fast to measure. */
  figure: Figure,
  zoom: number,
  front?: Direction,
): ArtRow {
  const height = heightOf(figure) * zoom;
  const extras: unknown[] = [-Math.round(height + HEAD_ROOM), -Math.round(height / 2)];
  if (actions.some(({ name }) => name === 'attack')) {
    const points = directions.map((direction) => {
      const { x, y } = figure.castPoint(direction);
      return [x, y].map((value) => Math.round(value * zoom));
    });
    extras.push({ 0: points, 11: points });
  }
  return { table: 'pst', id: name, row: [sheetsFor(front), frames(name, actions), extras] };
}

/** Returns the height of the standing figure on the stage, without its glow. */
function heightOf(figure: Figure): number {
  const moment = { action: 'stand', picture: 0, pictures: 9 } as const;
  const tops = directions.map(
    (direction) => boundsOf(figure.paint({ ...moment, direction })!, 241).top,
  );
  return (figure.cell.foot.y - Math.min(...tops)) / SHEET_SCALE;
}

/**
 * Returns the table row of a mount. It contains no positions of head and hand, because names and projectiles belong to
 * the rider.
 */
export function mountDescriptor(name: string, action: Action, front?: Direction): ArtRow {
  return { table: 'pst', id: name, row: [sheetsFor(front), frames(name, [action])] };
}

function frames(name: string, actions: readonly Action[]): Record<string, unknown> {
  const frames: Record<string, unknown> = {};
  for (const { number: sheet, steps, loops, others } of actions) {
    for (const [number, order] of Object.entries({ [sheet]: steps, ...others })) {
      if (Number(number) >= FIRST_ATTACK) checkHit(name, number, order);
      const shown = order.map(([picture, ...timing]) => [sheet, picture, ...timing]);
      frames[number] = [shown, loops ? 1 : 0];
    }
  }
  return frames;
}

/**
 * Throws if an attack has no hit before its last picture. Without a hit, a skill would never end in the game, and the
 * game may skip the last picture.
 */
function checkHit(name: string, action: string, steps: Action['steps']): void {
  if (!steps.slice(0, -1).some(([, , hit]) => hit)) {
    throw new Error(`${name} never hits: action ${action} needs a hit before its last picture`);
  }
}
