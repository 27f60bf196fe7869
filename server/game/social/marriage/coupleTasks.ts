/*
 * Tracks a couple's daily tasks and pays for them. Progress comes from the goal counts of the day,
 * whereas claims, collected rewards and the developer's grant are uses that tries counts, each
 * under its own key. A claim raises the player's activity, which the spouse is told, and a joint
 * reward depends on the lower activity of the two. Bots repeat the claims of their spouse, so a
 * player married to one can reach the joint rewards too.
 */
import type { EntryDTO4 } from '#framework/net/messages.generated';
import type { Game, ServerFeature } from '#server/Game';
import { MINUTE } from '#server/rules/Clock';
import { GoalNews } from '#server/rules/GoalNews';
import type { Player } from '#server/rules/Player';
import { ok, refuse } from '#server/rules/refuse';
import { MarriageDB } from '#tables/marriage/MarriageDB';
import type { MarryTaskCfg } from '#tables/marriage/MarryTaskCfg';
import { CoupleTaskState } from '#tables/marriage/MarryTaskCfg';
import { requireSpouse, spouseOf } from './couples';

const NOT_DONE = 4411;
/** Time after which a bot does the same tasks as its spouse. */
const FOLLOWING_MS = 5 * MINUTE;

const claimOf = (task: number) => `coupleTask:${task}`;
const rewardOf = (index: number) => `coupleReward:${index}`;
/** Key under which a developer command marks all of today's tasks as done. */
const GRANTED = 'coupleTasksGranted';

const rowsOf = (game: Game) => game.index(MarriageDB).marryTaskList;
const hasClaimed = ({ tries }: Game, player: Player, { id }: MarryTaskCfg) =>
  tries.used(player, claimOf(id)) > 0;
/**
 * Counts claimed tasks, not finished ones: a task that is done but not yet claimed adds nothing.
 */
const activityOf = (game: Game, player: Player): number =>
  rowsOf(game).filter((row) => hasClaimed(game, player, row)).length;

function describe(game: Game, player: Player, row: MarryTaskCfg): EntryDTO4 {
  const target = row.completeEventConfig[0]!;
  const isGranted = game.tries.used(player, GRANTED) > 0;
  const done = isGranted ? target : game.goals.count(player, row, game.clock.day);
  // With a target of 3 and a count of 5, the value stays 3 and the state is DONE. A claim
  // overrides either state below.
  const value = Math.min(target, done);
  const state = value < target ? CoupleTaskState.RUNNING : CoupleTaskState.DONE;
  return {
    key: row.id,
    value,
    state: hasClaimed(game, player, row) ? CoupleTaskState.CLAIMED : state,
  };
}

const describeAll = (game: Game, player: Player) =>
  rowsOf(game).map((row) => describe(game, player, row));

/** Returns the data of today's tasks for the client. */
export function describeTasks(game: Game, player: Player) {
  // The activity in the answer is the spouse's; the player's own can be counted from the CLAIMED
  // states in taskList.
  const spouse = requireSpouse(game, player);
  const rewards = game.tables.Marry[1]!.reward.map((_, index) => index + 1);
  return {
    ...ok,
    taskList: describeAll(game, player),
    activity: activityOf(game, spouse),
    rewardIds: rewards.filter((index) => game.tries.used(player, rewardOf(index)) > 0),
  };
}

/** Daily tasks of couples. The rewards for several tasks require that both players have completed them. */
export const coupleTasks = (game: Game): ServerFeature => {
  const { tries, goods, players, clock, tables } = game;

  const news = new GoalNews(
    game,
    (player) => (spouseOf(game, player) ? describeAll(game, player) : []),
    (player, taskList) => player.push(2578, { ...ok, taskList }),
  );

  const claim = (player: Player, { id }: MarryTaskCfg) => {
    // The use is recorded before the count is sent, so the spouse's number includes this claim:
    // the first one sends 1.
    tries.use(player, claimOf(id));
    spouseOf(game, player)?.push(2580, { taskCount: activityOf(game, player) });
  };

  /** Lets a bot claim the tasks that its spouse has claimed. */
  const follow = (neighbour: Player) => {
    const spouse = spouseOf(game, neighbour);
    if (!spouse) return;
    const missing = rowsOf(game).filter(
      (row) => hasClaimed(game, spouse, row) && !hasClaimed(game, neighbour, row),
    );
    // Only the claim is recorded; the bot gets no goods for it.
    for (const row of missing) claim(neighbour, row);
  };
  clock.every(FOLLOWING_MS, () => players.bots.forEach(follow));

  return {
    answers: {
      2576: (player) => describeTasks(game, player),

      2577: (player, { taskId }) => {
        requireSpouse(game, player);
        const row = tables.MarryTask[taskId];
        // A claimed task has the state CLAIMED rather than DONE, so a second request for it is
        // refused here as well.
        if (!row || describe(game, player, row).state !== CoupleTaskState.DONE)
          return refuse(NOT_DONE);
        goods.give(player, row.reward);
        claim(player, row);
        return { ...ok, taskId };
      },

      2579: (player, { rewardIndex }) => {
        const spouse = requireSpouse(game, player);
        // An index outside the table yields an empty list, which leaves needed undefined and leads
        // to the refusal below.
        const [needed, id, count] = tables.Marry[1]!.reward[rewardIndex - 1] ?? [];
        // With 8 claims on one side and 1 on the other, 1 counts.
        const done = Math.min(activityOf(game, player), activityOf(game, spouse));
        const isClaimed = tries.used(player, rewardOf(rewardIndex)) > 0;
        if (isClaimed || !needed || done < needed) refuse(NOT_DONE);
        tries.use(player, rewardOf(rewardIndex));
        goods.give(player, [[id, count]]);
        return { ...ok, rewardIndex };
      },
    },

    commands: {
      couple: {
        help: 'Complete the tasks of the couple',
        run(player) {
          const spouse = spouseOf(game, player);
          if (!spouse) return '暂未结婚: @ marry';
          for (const each of [player, spouse]) {
            tries.use(each, GRANTED);
            news.tellChanges(each);
          }
          // Claims everything for the spouse alone, so the player's own claims decide when a joint
          // reward opens.
          for (const row of rowsOf(game)) if (!hasClaimed(game, spouse, row)) claim(spouse, row);
        },
      },
    },
  };
};
