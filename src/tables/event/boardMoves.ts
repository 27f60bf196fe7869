import type { EntryDTO2 } from '#framework/net/messages.generated';

/** The item that throws the die. */
export const boardDie = '10022';
/** As one throws it. */
export const DIE_FACES = 6;
export const BOARD_SQUARES = 25;

/** What lies on a square that moves the hero on. They are items only because of their pictures. */
export const BoardMove = {
  /** So many squares on, one after the other. What lies at the end is won. */
  FORWARD: '70001',
  /** So many squares back. */
  BACK: '70002',
  /** So many squares on at once. */
  JUMP: '70003',
  /** To the square of this number. */
  GOTO: '70004',
} as const;

const moves: readonly (string | undefined)[] = Object.values(BoardMove);
export const isBoardMove = (square: EntryDTO2 | undefined): boolean => moves.includes(square?.key);

/** Where the hero stands in the end who has come to a square. */
export function endOfMove(position: number, { key, value = 0 }: EntryDTO2 = {}): number {
  if (key === BoardMove.FORWARD || key === BoardMove.JUMP) return position + value;
  if (key === BoardMove.BACK) return Math.max(0, position - value);
  return key === BoardMove.GOTO ? value : position;
}
