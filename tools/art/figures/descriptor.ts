import { boundsOf } from '../common/bounds';
import { SHEET_SCALE } from '../common/Cell';
import type { ArtRow } from '../job';
import type { Action } from './actions';
import type { Figure } from './Figure';
import { type Direction, directions } from './View';

/**
 * What turns has a sheet for each direction (0), which loads when it looks that way: a first fight needs few of them.
 * What shows one side only has one sheet for an action (1).
 */
const sheetsFor = (front?: Direction): number => Number(front !== undefined);

/** The actions from this number on are blows. */
const FIRST_ATTACK = 11;

/** Name and bar keep this distance from the figure's top. */
const HEAD_ROOM = 7;

/** The row that tells the game how to play a figure, and where its head, its chest and its hand are. */
export function descriptor(
  name: string,
  actions: readonly Action[],
  /** In its plain size, which is quick to measure. */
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

/** How tall the standing figure is on the stage, without its glow. */
function heightOf(figure: Figure): number {
  const moment = { action: 'stand', picture: 0, pictures: 9 } as const;
  const tops = directions.map(
    (direction) => boundsOf(figure.paint({ ...moment, direction })!, 241).top,
  );
  return (figure.cell.foot.y - Math.min(...tops)) / SHEET_SCALE;
}

/** A mount is only a picture under its rider: it has no head and no hand. */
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

/** Without a hit no cast ever reports one; the last picture may never be drawn. */
function checkHit(name: string, action: string, steps: Action['steps']): void {
  if (!steps.slice(0, -1).some(([, , hit]) => hit)) {
    throw new Error(`${name} never hits: action ${action} needs a hit before its last picture`);
  }
}
