import { ScreenId } from '#framework/core/ScreenId';
import type { Game } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import { levelOfDay } from '#tables/balance/levels';
import type { ItemCount } from '#tables/columns';
import {
  BOARD_SQUARES,
  BoardMove,
  boardDie,
  DIE_FACES,
  endOfMove,
  isBoardMove,
} from '#tables/event/boardMoves';
import { Currency } from '#tables/items/Currency';
import { Chest, Gift } from '#tables/items/gifts';
import { leftByBosses } from '../leftByBosses';
import { describeGoods, type EventFeature, type Plan, TimedEvent } from '../TimedEvent';

interface Board extends Plan {
  /** Prizes of the squares, beginning with square 1. */
  squares: readonly ItemCount[];
}

const Refusal = { CLOSED: 8501, NO_DIE: 8502, AT_END: 8503, AT_START: 8504, POOR: 8505 } as const;
const RESET_COST = 50;
const DICE_A_DAY = 8;

/**
 * Squares that move the token once more, by number. None leads to another one of them, because only one such move is
 * allowed per throw.
 */
const moves: Readonly<Partial<Record<number, ItemCount>>> = {
  4: [BoardMove.FORWARD, 3],
  8: [BoardMove.BACK, 3],
  12: [BoardMove.JUMP, 4],
  15: [BoardMove.BACK, 4],
  18: [BoardMove.GOTO, 10],
  21: [BoardMove.FORWARD, 2],
};
const FINISH: ItemCount = [Chest.GOLD, 5];
/** Prizes of the other squares, repeated in this order. */
const treasures: readonly ItemCount[] = [
  [Chest.BRONZE, 3],
  [Currency.COIN, 1000],
  [Gift.PILL, 5],
  [Chest.SILVER, 1],
  [Gift.SCROLL, 2],
];

const board = roleRecord('diceBoard', () => ({ position: 0 }));

/** Dice board: bosses drop dice, and the player wins the prize of the square that the token reaches. */
export const diceBoard = (game: Game): EventFeature => {
  const { goods } = game;

  const squareOf = (number: number, level: number): ItemCount => {
    if (number === BOARD_SQUARES) return FINISH;
    const [id, count] = treasures[number % treasures.length]!;
    return moves[number] ?? [id, id === Currency.COIN ? count * level : count];
  };
  const event = new TimedEvent(game, ScreenId.CHECKER_BOARD, ({ first }): Board => {
    const level = levelOfDay(first);
    const squares = Array.from({ length: BOARD_SQUARES }, (_, index) => squareOf(index + 1, level));
    return { name: '棋盘寻宝', squares };
  });

  const describe = (player: Player) => {
    const run = event.findRun(player);
    if (!run) return { ...ok, endTime: 0 };
    return {
      ...ok,
      rewards: describeGoods(event.plan(run).squares),
      cost: { key: boardDie, value: 1 },
      resetCost: RESET_COST,
      startTime: game.clock.startOf(run.first),
      endTime: event.endTime(player),
      position: board(player).position,
    };
  };

  leftByBosses(game, event, boardDie, DICE_A_DAY);

  return {
    event,
    info: 2831,
    answers: {
      2831: describe,

      2832: (player) => {
        const run = event.findRun(player) ?? refuse(Refusal.CLOSED);
        const { squares } = event.plan(run);
        const token = board(player);
        if (token.position === BOARD_SQUARES) refuse(Refusal.AT_END);
        goods.demand(player, [[boardDie, 1]], Refusal.NO_DIE);
        const face = 1 + Math.floor(game.random() * DIE_FACES);
        const position = Math.min(BOARD_SQUARES, token.position + face);
        const [reward] = describeGoods([squares[position - 1]!]);
        const end = endOfMove(position, reward);
        // If the token lands on a special square, the player wins a prize only if that square moves the token forward.
        const isEmpty = isBoardMove(reward) && reward!.key !== BoardMove.FORWARD;
        const won = isEmpty ? [] : [squares[end - 1]!];
        goods.take(player, [[boardDie, 1]]);
        token.position = end;
        goods.give(player, won, { waitsForShow: true });
        return { ...ok, position, reward, rewards: describeGoods(won) };
      },

      2833: (player) => {
        if (!event.findRun(player)) refuse(Refusal.CLOSED);
        const token = board(player);
        if (token.position === 0) refuse(Refusal.AT_START);
        goods.take(player, [[Currency.DIAMOND, RESET_COST]], Refusal.POOR);
        token.position = 0;
        return { ...ok, position: 0 };
      },
    },

    /** Sends the event at midnight. Clients request it only later, and the player may throw the die before that. */
    newDay(player) {
      board(player).position = 0;
      if (player.session && event.findRun(player)) player.push(2831, describe(player));
    },
  };
};
