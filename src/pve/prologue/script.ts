import type { Point } from '#engine/geometry';
import { $DD } from '#tables/DD';

/** Rows of the story besides the places that the script names. */
const Row = { SCRIPT: 1, ORIGIN: 3, JOINT_ATTACK: 4 } as const;

/** A word and its fields: "talk", whose, what, how long. */
export type Command = readonly string[];

const textOf = (row: number | string): string => $DD.Story[row]?.value ?? '';

const cellOf = (text: string): Point => {
  const [x, y] = text.split(',').map(Number);
  return { x: x!, y: y! };
};

export const readOrigin = (): Point => cellOf(textOf(Row.ORIGIN));

/** The commands that begin together, one list after the other. */
export function readSteps(): Command[][] {
  const steps: Command[][] = [];
  for (const line of textOf(Row.SCRIPT).replaceAll('\n', '').split('\r')) {
    const [step, ...command] = line.split('|');
    if (command.length > 0) (steps[Number(step) - 1] ??= []).push(command);
  }
  return steps.filter(Boolean);
}

export const readJointAttack = (): Command => textOf(Row.JOINT_ATTACK).split('|').slice(1);

/** One place, or those of a row: "0,4" or "cfg5". */
export function readCells(text: string): Point[] {
  const places = text.startsWith('cfg') ? textOf(text.slice(3)).split('|') : [text];
  return places.map(cellOf);
}

/** One unit, or all from the first to the last: "10001" or "10020,10024". */
export function readUnits(text: string): number[] {
  const [first, last = first] = text.split(',').map(Number);
  return Array.from({ length: last! - first! + 1 }, (_, index) => first! + index);
}
