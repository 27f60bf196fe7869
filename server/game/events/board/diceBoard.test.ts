import { beforeEach, expect, it } from 'vitest';
import { BoardMove, boardDie, isBoardMove } from '#tables/event/boardMoves';
import { Currency } from '#tables/items/Currency';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';
import { refused } from '../../../../test/serverBed';

useOwnServer();
beforeEach(() => {
  yun.type('@ day 10');
  yun.login();
});

const info = () => yun.ask(2831, {});
const throwDie = (face = 1) => {
  bed.chance = (face - 1) / 6;
  return yun.ask(2832, {});
};
const reset = () => yun.ask(2833, {}).code;

it('lets bosses drop eight dice a day while the event is on', () => {
  const beat = () => bed.game.actionCounter.report(yun.player, 'beatPersonalBoss', 1);
  for (let boss = 0; boss < 10; boss++) beat();
  expect(yun.count(boardDie)).toBe(8);
  yun.type('@ day 13');
  yun.login();
  beat();
  expect([yun.count(boardDie), info().endTime, throwDie().code, reset()]).toEqual([
    8,
    0,
    ...[8501, 8501].map(refused),
  ]);
});

it('a special square never moves the token off the dice board, or to another special square', () => {
  const squares = info().rewards!;
  for (const [index, { key, value }] of squares.entries()) {
    const here = index + 1;
    const ends: Partial<Record<string, number>> = {
      [BoardMove.FORWARD]: here + value!,
      [BoardMove.BACK]: here - value!,
      [BoardMove.JUMP]: here + value!,
      [BoardMove.GOTO]: value!,
    };
    const end = ends[key!];
    if (end)
      expect([end, isBoardMove(squares[end - 1]), squares[end - 1]]).toEqual([
        end,
        false,
        expect.anything(),
      ]);
  }
});

it('gives the prize of the square where the token ends up, but none if a special square moves it back', () => {
  expect(throwDie().code).toEqual(refused(8502));
  yun.item(boardDie, 20);
  const squares = info().rewards!;
  const plain = throwDie(3);
  expect(plain).toMatchObject({ position: 3, reward: squares[2], rewards: [squares[2]] });
  expect(throwDie(1)).toMatchObject({ position: 4, rewards: [squares[6]] });
  expect(info().position).toBe(7);
  expect(throwDie(1)).toMatchObject({ position: 8, reward: { key: BoardMove.BACK } });
  expect([info().position, yun.count(boardDie)]).toEqual([5, 17]);
});

it('stops the token on the last square until a reset or midnight', () => {
  yun.item(boardDie, 20);
  expect(reset()).toEqual(refused(8504));
  while (info().position !== 25) expect(throwDie(6).code).toEqual({ ok: true });
  expect([throwDie().code, reset()]).toEqual([refused(8503), refused(8505)]);
  yun.item(Currency.DIAMOND, 60);
  expect([reset(), yun.count(Currency.DIAMOND), info().position]).toEqual([{ ok: true }, 10, 0]);
  throwDie(2);
  yun.received.length = 0;
  bed.pass(24 * 3_600_000, 600_000);
  expect(yun.told(2831).map(({ position }) => position)).toEqual([0]);
});
