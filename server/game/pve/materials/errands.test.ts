/*
 * Sends gods on errands and checks their return, early finish, refusals and refreshes. The tests
 * read the board with 1560, send with 1561, collect with 1562 and refresh with 1563. Errands are
 * drawn at random, so the tests look up duration, reward and number of gods in the table by
 * ancientId.
 */
import { beforeEach, expect, it } from 'vitest';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';
import { refused } from '../../../../test/serverBed';

useOwnServer(30);
// Gives the player gods 1 to 8, enough for two separate groups of four. God 20 stays unowned for
// the refusal test.
beforeEach(() => {
  for (let godId = 1; godId <= 8; godId++) {
    yun.item(12100 + godId);
    yun.ask(2632, { godId });
  }
});

const board = () => yun.ask(1560, {}).dto!;
const rowOf = (ancientId: number) => bed.game.tables.Ancient[ancientId]!;
const send = (id: number, godBookIds: number[]) => yun.ask(1561, { id, godBookIds }).code;

it('sends gods on an errand, and rewards their return', () => {
  const [task] = board();
  const { num, time, reward } = rowOf(task!.ancientId);
  const gods = Array.from({ length: num }, (_, index) => index + 1);
  expect(send(task!.id, gods)).toMatchObject({ ok: true });
  expect(yun.ask(1560, {})).toMatchObject({ count: 1 });
  bed.pass((60 * time[0] + time[1]) * 60_000, 60_000);
  const { count, id, dto, rewards } = yun.ask(1562, { id: task!.id });
  expect({ count, id }).toEqual({ count: 1, id: task!.id });
  expect(rewards!.map(({ itemId }) => itemId)).toEqual(reward.map(([item]) => item));
  expect(board().map((each) => each.id)).toContain(dto!.id);
  expect(board()).toHaveLength(4);
});

it('finishes an errand at once for a price per minute', () => {
  const [task] = board();
  send(task!.id, [1, 2, 3, 4]);
  // Without diamonds the errand stays under way, so the same request succeeds once there is money.
  expect(yun.ask(1562, { id: task!.id }).code).toMatchObject(refused(1002));
  yun.player.stored.diamond = 1000;
  const [hours, minutes] = rowOf(task!.ancientId).time;
  expect(yun.ask(1562, { id: task!.id }).code).toMatchObject({ ok: true });
  // No time has passed, so the full duration is charged at half a diamond per minute. An errand of
  // 4 hours and 30 minutes would cost 270 / 2 = 135.
  expect(yun.player.stored.diamond).toBe(1000 - Math.trunc((60 * hours + minutes) / 2));
});

it('refuses invalid errands of the gods, and changes nothing', () => {
  const [first, second] = board();
  // In order: an unknown errand, too few gods, one god named twice, a god the player does not own,
  // and collecting an errand that has not started.
  expect([
    send(99, [1, 2, 3, 4]),
    send(first!.id, []),
    send(first!.id, [1, 1, 2, 3]),
    send(first!.id, [1, 2, 3, 20]),
    yun.ask(1562, { id: first!.id }).code,
  ]).toMatchObject([6101, 6104, 6103, 6104, 6105].map(refused));
  expect(yun.ask(1560, {})).toMatchObject({ count: 0, dto: [first, second, {}, {}] });
  send(first!.id, [1, 2, 3, 4]);
  // Gods 5 to 8 are free, so the refusal comes from the errand, which has already started.
  expect(send(first!.id, [5, 6, 7, 8])).toMatchObject(refused(6102));
  // God 4 is still out on the first errand.
  expect(send(second!.id, [4, 5, 6, 7])).toMatchObject(refused(6103));
});

it('replaces all errands that have not started: a few times for free, or with better ones for diamonds', () => {
  const [task] = board();
  send(task!.id, [1, 2, 3, 4]);
  for (let free = 1; free <= 3; free++) {
    expect(yun.ask(1563, { type: 1 })).toMatchObject({ freeCount: free });
  }
  expect(yun.ask(1563, { type: 1 }).code).toMatchObject(refused(1002));
  // Exactly the price of the better refresh, so nothing is left afterwards.
  yun.player.stored.diamond = 50;
  const { dto } = yun.ask(1563, { type: 2 });
  // An errand under way keeps its place, id and gods through a refresh.
  expect(dto![0]).toMatchObject({ id: task!.id, godBookIds: [1, 2, 3, 4] });
  expect(dto!.slice(1).every(({ ancientId }) => rowOf(ancientId).quality >= 4)).toBe(true);
  expect(yun.player.stored.diamond).toBe(0);
});
