import type { EntryDTO2 } from '#framework/net/messages.generated';

/** Item that pays for throwing the die. */
export const boardDie = '10022';
/** Number of faces of the die. */
export const DIE_FACES = 6;
export const BOARD_SQUARES = 25;

/** Special squares of the dice board. They are items, so that they can be shown like prizes. */
export const BoardMove = {
  /** Moves the hero forward step by step. It wins the prize of the last square. */
  FORWARD: '70001',
  /** Moves the hero back step by step. */
  BACK: '70002',
  /** Moves the hero forward at once. */
  JUMP: '70003',
  /** Moves the hero to the square with this number. */
  GOTO: '70004',
} as const;

const moves: readonly (string | undefined)[] = Object.values(BoardMove);
export const isBoardMove = (square: EntryDTO2 | undefined): boolean => moves.includes(square?.key);

/** Returns the hero's position after the effect of the square that it has reached. */
export function endOfMove(position: number, { key, value = 0 }: EntryDTO2 = {}): number {
  if (key === BoardMove.FORWARD || key === BoardMove.JUMP) return position + value;
  if (key === BoardMove.BACK) return Math.max(0, position - value);
  return key === BoardMove.GOTO ? value : position;
}
