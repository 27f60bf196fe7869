import type { Point } from '#engine/geometry';
import { $DD } from '#tables/DD';

/** Rows of the table `Story` with a fixed meaning. All others contain positions to which the script refers. */
const Row = { SCRIPT: 1, ORIGIN: 3, JOINT_ATTACK: 4 } as const;

/** A command of the script with its fields, for example "talk", the unit, the text and the duration. */
export type Command = readonly string[];

const textOf = (row: number | string): string => $DD.Story[row]?.value ?? '';

const cellOf = (text: string): Point => {
  const [x, y] = text.split(',').map(Number);
  return { x: x!, y: y! };
};

export const readOrigin = (): Point => cellOf(textOf(Row.ORIGIN));

/** Returns the steps of the script. The commands of a step start together. */
export function readSteps(): Command[][] {
  const steps: Command[][] = [];
  for (const line of textOf(Row.SCRIPT).replaceAll('\n', '').split('\r')) {
    const [step, ...command] = line.split('|');
    if (command.length > 0) (steps[Number(step) - 1] ??= []).push(command);
  }
  return steps.filter(Boolean);
}

export const readJointAttack = (): Command => textOf(Row.JOINT_ATTACK).split('|').slice(1);

/** Parses a position on the map such as "0,4", or all positions in a table row such as "cfg5". */
export function readCells(text: string): Point[] {
  const places = text.startsWith('cfg') ? textOf(text.slice(3)).split('|') : [text];
  return places.map(cellOf);
}

/** Parses a unit id such as "10001", or a range such as "10020,10024". */
export function readUnits(text: string): number[] {
  const [first, last = first] = text.split(',').map(Number);
  return Array.from({ length: last! - first! + 1 }, (_, index) => first! + index);
}
