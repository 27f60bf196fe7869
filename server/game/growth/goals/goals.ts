import type { EntryDTO4 } from '#framework/net/messages.generated';
import type { Game, ServerFeature } from '#server/Game';
import { GoalNews } from '#server/rules/GoalNews';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import { nearestId } from '#server/rules/tables';
import type { AchieveGoalsCfg } from '#tables/task/AchieveGoalsCfg';
import { AchieveGoalsDB } from '#tables/task/AchieveGoalsDB';
import { GoalState } from '#tables/task/Goal';

export const GoalRefusal = { POINTS: 2701, CLAIMED: 2702, NOT_DONE: 2703 } as const;

const journal = roleRecord('goals', () => ({
  points: 0,
  /** Ids of the rewards for goal points that the player has claimed. */
  rewards: [] as number[],
  /** Id of the current goal of each chain. The first one if missing. */
  current: {} as Partial<Record<number, number>>,
  /** Ids of the goal chains whose last goal has been handed in. */
  finished: [] as number[],
  /** Ids of the goals that a developer command has finished. */
  granted: [] as number[],
}));

/** Long-term goals in chains, and the rewards for their points. */
export const goals = (game: Game): ServerFeature => {
  const { goods, actionCounter, tables } = game;
  const { groups } = game.index(AchieveGoalsDB);

  const currentOf = (player: Player, chain: number): AchieveGoalsCfg => {
    const first = groups.find(({ groupID }) => groupID === chain)!.currentID;
    const id = nearestId('AchieveGoals', journal(player).current[chain] ?? first);
    return tables.AchieveGoals[id]!;
  };

  function describe(player: Player, row: AchieveGoalsCfg): EntryDTO4 {
    const { finished, granted } = journal(player);
    const isDone = granted.includes(row.id);
    const value = isDone ? row.maxjindu : Math.min(row.maxjindu, game.goals.count(player, row));
    const state = value < row.maxjindu ? GoalState.RUNNING : GoalState.DONE;
    return {
      key: row.id,
      value,
      state: finished.includes(row.group) ? GoalState.HANDED_IN : state,
    };
  }

  const news = new GoalNews(
    game,
    (player) => groups.map(({ groupID }) => describe(player, currentOf(player, groupID))),
    (player, taskList) => player.push(2703, { ...ok, taskList }),
  );

  return {
    answers: {
      2701: (player) => {
        const { points: jindu, rewards: rewardIds } = journal(player);
        return { ...ok, taskList: news.list(player), jindu, rewardIds };
      },

      /** Hands in a goal. The next goal of the chain is sent after the reply, which names the finished one. */
      2702: (player, { taskId }) => {
        const row = tables.AchieveGoals[taskId];
        if (!row || currentOf(player, row.group) !== row) refuse(GoalRefusal.NOT_DONE);
        const { state, value } = describe(player, row);
        if (state !== GoalState.DONE) refuse(GoalRefusal.NOT_DONE);
        const record = journal(player);
        record.points += row.activity;
        if (row.nextId) record.current[row.group] = row.nextId;
        else record.finished.push(row.group);
        goods.give(player, row.itemOrder);
        actionCounter.report(player, 'handedInGoal', taskId);
        player.after(() => news.tellChanges(player));
        const reply = { id: taskId, state: GoalState.HANDED_IN, condition: value };
        return { ...ok, ...reply, jindu: record.points };
      },

      2704: (player, { rewardId }) => {
        const row = tables.AchieveGoalsReward[rewardId];
        const { points, rewards } = journal(player);
        if (rewards.includes(rewardId)) refuse(GoalRefusal.CLAIMED, { rewardId });
        if (!row || points < row.activityValue) refuse(GoalRefusal.POINTS, { rewardId });
        rewards.push(rewardId);
        goods.give(player, row.itemOrder);
        return { ...ok, rewardId };
      },
    },

    commands: {
      goals: {
        help: 'Complete the current achievements',
        run(player) {
          const current = groups.map(({ groupID }) => currentOf(player, groupID).id);
          journal(player).granted = current;
          news.tellChanges(player);
        },
      },
    },
  };
};
