/*
 * Follows main tasks from waiting through running to done, and on to the next task in the chain.
 * Request 1400 accepts a task, 1401 hands it in, and 1403 makes the server push the current state
 * as 1402. Actions are reported straight to the action counter, so no fight is needed.
 */
import { expect, it } from 'vitest';
import type { MainTaskCfg } from '#tables/task/MainTaskCfg';
import { MainTaskState } from '#tables/task/MainTaskCfg';
import { TaskEvent } from '#tables/task/TaskEvent';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';

const KILL_IMPS = 10;
const FIRST_STAGE = 20;
const IMP = 101;

useOwnServer();

const kill = (count: number) => bed.game.actionCounter.report(yun.player, 'killed', IMP, count);
/** Returns the task from the last message to the client. */
const told = () => {
  // Needs at least one 1402. A waiting task pushes none when actions are counted, so tests ask
  // 1403 first.
  const { taskId, taskState, count } = yun.told(1402).at(-1)!;
  return [taskId, taskState, count];
};

it('counts progress in a main task only after the player has accepted it, rewards it once, and offers the next', () => {
  kill(3);
  yun.ask(1403, {});
  expect(told()).toEqual([KILL_IMPS, MainTaskState.WAITING, 0]);
  // The three kills from before are stored as the starting point, so the count begins at 3 - 3 =
  // 0.
  expect(yun.ask(1400, { taskId: KILL_IMPS })).toMatchObject({ code: { ok: true }, count: 0 });
  kill(4);
  expect(told()).toEqual([KILL_IMPS, MainTaskState.RUNNING, 4]);
  expect(yun.ask(1401, { taskId: KILL_IMPS }).code).toMatchObject({ ok: false, code: 1013 });
  kill(4);
  // Eleven kills less the three early ones make 8, which is capped at the goal of 5.
  expect(told()).toEqual([KILL_IMPS, MainTaskState.DONE, 5]);

  const { coin } = yun.player.stored;
  expect(yun.ask(1401, { taskId: KILL_IMPS }).code).toMatchObject({ ok: true });
  const reward = yun.player.stored.coin - coin;
  expect(reward).toBe(bed.game.tables.MainTask[KILL_IMPS]!.coin);
  // The next task is already the current one, so the refusal is 1012 for another task, not 1013
  // for an unfinished one.
  expect(yun.ask(1401, { taskId: KILL_IMPS }).code).toMatchObject({ ok: false, code: 1012 });
  expect(yun.player.stored.coin - coin).toBe(reward);
  expect(yun.ask(1400, { taskId: FIRST_STAGE }).code).toMatchObject({ ok: true });
});

it('completes a main task at once if the hero has already reached its goal', () => {
  yun.type('@ stage 2');
  yun.type(`@ task ${FIRST_STAGE}`);
  // Accepting counts at once, and the stage command has left one stage cleared, so the task is
  // done without another action.
  expect(yun.ask(1400, { taskId: FIRST_STAGE }).count).toBe(1);
  expect(yun.ask(1401, { taskId: FIRST_STAGE }).code).toMatchObject({ ok: true });
});

it('knows how to count progress for each kind of main task', () => {
  const rows = Object.values(bed.game.tables.MainTask) as MainTaskCfg[];
  const unknown = rows.filter(({ completeEventId }) => !bed.game.goals.deedOf(completeEventId));
  // Compares names instead of a number, so that a failure shows which tasks can't be counted.
  expect(unknown.map(({ name }) => name)).toEqual([]);
});

it('counts actions from before the start of a main task, except those that can be repeated without end', () => {
  const rows = Object.values(bed.game.tables.MainTask) as MainTaskCfg[];
  const countAtOnce = (event: number) => {
    const { id } = rows.find(({ completeEventId }) => completeEventId === event)!;
    yun.type(`@ task ${id}`);
    return yun.ask(1400, { taskId: id }).count;
  };
  bed.game.actionCounter.report(yun.player, 'donated', 1);
  bed.game.actionCounter.report(yun.player, 'smelted', 1, 40);
  // The donation counts from the beginning. The 40 smelted items become the starting point, which
  // leaves 40 - 40 = 0.
  expect([countAtOnce(TaskEvent.DONATION), countAtOnce(TaskEvent.SMELT)]).toEqual([1, 0]);
});

it.each([
  ['a later task', FIRST_STAGE, 1012],
  ['an unknown task', 7, 1012],
])('refuses to accept a main task that is not the current one: %s', (_, taskId, code) => {
  expect(yun.ask(1400, { taskId }).code).toMatchObject({ ok: false, code });
  // Asks for the state again to show that the refusal has left the current task waiting.
  yun.ask(1403, {});
  expect(told()).toEqual([KILL_IMPS, MainTaskState.WAITING, 0]);
});
