import type { Game, ServerFeature } from '#server/Game';
import { requireLevel } from '#server/rules/levels';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import { nearestId } from '#server/rules/tables';
import { Currency } from '#tables/items/Currency';
import type { MainTaskCfg } from '#tables/task/MainTaskCfg';
import { MainTaskState } from '#tables/task/MainTaskCfg';

const Refusal = { OTHER_TASK: 1012, NOT_DONE: 1013 } as const;

const journal = roleRecord(
  'task',
  () => ({
    id: nearestId('MainTask', 0),
    state: MainTaskState.WAITING as number,
    count: 0,
    /**
     * Number of times that the player had performed the task's action before accepting the task. They don't count for
     * it.
     */
    before: 0,
  }),
  (task) => {
    const id = nearestId('MainTask', task.id);
    if (id !== task.id) Object.assign(task, { id, state: MainTaskState.WAITING, count: 0 });
  },
);

/** Returns the id of the player's current task. */
export const taskOf = (player: Player): number => journal(player).id;

/** Main tasks, which are accepted, completed and handed in one after the other. */
export const tasks = (game: Game): ServerFeature => {
  const { actionCounter, goals, goods, tables } = game;

  function requireCurrent(player: Player, id: number): MainTaskCfg {
    if (id !== journal(player).id) refuse(Refusal.OTHER_TASK);
    return tables.MainTask[id]!;
  }

  function tell(player: Player): void {
    const { id, state, count } = journal(player);
    player.push(1402, { taskId: id, taskState: state, count });
  }

  function countOn(player: Player): void {
    const task = journal(player);
    const row = tables.MainTask[task.id]!;
    task.count = Math.min(row.maxCount, goals.count(player, row) - task.before);
    if (task.count >= row.maxCount) task.state = MainTaskState.DONE;
  }

  goals.listen((player) => {
    const task = journal(player);
    if (task.state !== MainTaskState.RUNNING) return;
    const { count, state } = task;
    countOn(player);
    // The state may change without the count, if an update of the game has lowered the goal.
    if (task.count !== count || task.state !== state) tell(player);
  });

  return {
    answers: {
      1400: (player, { taskId }) => {
        const row = requireCurrent(player, taskId);
        requireLevel(player, row.needLevel);
        const task = journal(player);
        if (task.state === MainTaskState.WAITING) {
          task.state = MainTaskState.RUNNING;
          task.before = goals.countsForEver(row) ? 0 : goals.count(player, row);
          countOn(player);
        }
        return { ...ok, taskId, count: task.count };
      },

      1401: (player, { taskId }) => {
        const { exp, coin, itemOrder, nextTask } = requireCurrent(player, taskId);
        const task = journal(player);
        if (task.state !== MainTaskState.DONE) refuse(Refusal.NOT_DONE);
        if (nextTask) Object.assign(task, { id: nextTask, state: MainTaskState.WAITING, count: 0 });
        else task.state = MainTaskState.END;
        goods.give(player, [[Currency.EXPERIENCE, exp], [Currency.COIN, coin], ...itemOrder]);
        if (nextTask) actionCounter.report(player, 'reachedTask', nextTask);
        return { ...ok, taskId };
      },

      1403: tell,
    },

    /** Sends the task again after a fight, because the client postpones what the hero has to do on a field. */
    returned: tell,

    commands: {
      task: {
        help: 'Set the main task: @ task 80',
        run(player, id = '') {
          if (!tables.MainTask[id]) return `没有这个任务: ${id}`;
          Object.assign(journal(player), {
            id: Number(id),
            state: MainTaskState.WAITING,
            count: 0,
          });
          tell(player);
          actionCounter.report(player, 'reachedTask', id);
        },
      },
    },
  };
};
