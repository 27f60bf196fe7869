import type { ImageUnit } from '#world/units/ImageUnit';
import type { LookLevels, LookRow } from './LookLevels';

/** Describes one kind of looks, such as outfits, to the dialogues in which the player upgrades looks or uses pills. */
export interface LookLine {
  /** Class of the table rows, by which a dialogue finds this description. */
  readonly record: abstract new (
    ...args: any[]
  ) => LookRow;
  /** Name of the kind, such as "时装". */
  readonly name: string;
  levels(): LookLevels;
  /** Creates the figure that shows a look at a level. */
  createFigure(look: LookRow, level: number): ImageUnit;
  /** Scale of the figure on screens. */
  scale?: number;
  /** Requests the next upgrade from the server. */
  advance(id: number): void;
  /** Requests the use of a number of pills. */
  feed?(id: number, count: number): void;
  /** Id of the text that explains upgrades. */
  help?: number;
  /** Picture behind the figure, in "p/fashion/". */
  background?: string;
}

/** All kinds of looks. Each feature adds its own at the first connection. */
export const lookLines: LookLine[] = [];

export const lineOf = (look: LookRow): LookLine =>
  lookLines.find(({ record }) => look instanceof record)!;
