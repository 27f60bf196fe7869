import type { ImageUnit } from '#world/units/ImageUnit';
import type { LookLevels, LookRow } from './LookLevels';

/** What the dialogs that advance looks and feed them pills have to know of one kind of looks. */
export interface LookLine {
  /** The class of its rows, by which a dialog finds the line. */
  readonly record: abstract new (
    ...args: any[]
  ) => LookRow;
  /** "时装" */
  readonly name: string;
  levels(): LookLevels;
  /** How a look of this level is shown. */
  createFigure(look: LookRow, level: number): ImageUnit;
  /** How much larger than its pictures screens show it. */
  scale?: number;
  /** Asks the server for the next level. */
  advance(id: number): void;
  /** Feeds it so many pills. */
  feed?(id: number, count: number): void;
  /** The number of the text that tells what advancing brings. */
  help?: number;
  /** The picture behind the figure, in "p/fashion/". */
  background?: string;
}

/** Each kind enters itself when the first connection stands. */
export const lookLines: LookLine[] = [];

export const lineOf = (look: LookRow): LookLine =>
  lookLines.find(({ record }) => look instanceof record)!;
