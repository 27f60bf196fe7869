/*
 * Runs the goals that start afresh each day. Progress is counted from the actions of the current
 * day, and handing in a finished goal gives its items together with activity points. The points
 * are held as a currency among the player's goods, while the journal remembers which goals and
 * boxes are used up. Boxes compare the points with a threshold but don't spend them. The new day
 * clears both the journal and the remaining points.
 */
import type { EntryDTO4 } from '#framework/net/messages.generated';
import type { Game, ServerFeature } from '#server/Game';
import { heldCards } from '#server/game/events/vip/privilegeCards';
import { GoalNews } from '#server/rules/GoalNews';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import { Currency } from '#tables/items/Currency';
import { multiplied } from '#tables/items/multiplied';
import type { DailyGoalsCfg } from '#tables/task/DailyGoalsCfg';
import { GoalState } from '#tables/task/Goal';
import { VitalityDB } from '#tables/task/VitalityDB';
import { GoalRefusal } from './goals';

/** Id of the privilege card that doubles the contents of the boxes. */
const DOUBLING_CARD = 1;

const journal = roleRecord('dailyGoals', () => ({
  handedIn: [] as number[],
  boxes: [] as number[],
  /** Whether a developer command has finished all goals of the day. */
  isGranted: false,
}));

/** Daily goals, and the boxes that their points open. */
export const dailyGoals = (game: Game): ServerFeature => {
  const { goods, actionCounter, clock, tables } = game;
  const rows = Object.values(game.index(VitalityDB).taskDic) as DailyGoalsCfg[];
  const pointsOf = (player: Player) => goods.count(player, Currency.ACTIVITY);

  function describe(player: Player, row: DailyGoalsCfg): EntryDTO4 {
    const { handedIn, isGranted } = journal(player);
    // Counts only what happened on the current day, so progress needs no reset of its own.
    const done = isGranted ? row.maxjindu : game.goals.count(player, row, clock.day);
    const value = Math.min(row.maxjindu, done);
    const state = value < row.maxjindu ? GoalState.RUNNING : GoalState.DONE;
    return { key: row.id, value, state: handedIn.includes(row.id) ? GoalState.HANDED_IN : state };
  }

  const news = new GoalNews(
    game,
    (player) => rows.map((row) => describe(player, row)),
    (player, taskList) => player.push(1923, { ...ok, taskList }),
  );

  goods.listen((player, ids) => {
    // Listening to the goods covers each way in which points change, such as a goal's reward or
    // the removal on a new day.
    if (ids.has(Currency.ACTIVITY)) player.push(1931, { activity: pointsOf(player) });
  });

  const comeToday = (player: Player) => {
    // Entering the game and the start of a day both lead here. The check keeps a second entry on
    // the same day from counting as another login.
    if (actionCounter.count(player, 'loggedIn', '', clock.day) === 0)
      actionCounter.report(player, 'loggedIn');
  };

  return {
    answers: {
      1921: (player) => ({
        ...ok,
        taskList: news.list(player),
        activity: pointsOf(player),
        rewardIds: journal(player).boxes,
      }),

      1922(player, { taskId }) {
        const row = tables.DailyGoals[taskId];
        // A goal that is unknown, still running or already handed in gets the same refusal, since
        // only DONE passes.
        if (!row || describe(player, row).state !== GoalState.DONE) refuse(GoalRefusal.NOT_DONE);
        journal(player).handedIn.push(taskId);
        // Points travel as one more item of the reward, which is why the reply below reads the
        // total only afterwards.
        goods.give(player, [...row.itemOrder, [Currency.ACTIVITY, row.activity]]);
        actionCounter.report(player, 'handedInDailyGoal', taskId);
        return { ...ok, taskId, state: GoalState.HANDED_IN, activity: pointsOf(player) };
      },

      1924(player, { rewardId }) {
        const row = tables.DailyGoalsReward[rewardId];
        const { boxes } = journal(player);
        if (boxes.includes(rewardId)) refuse(GoalRefusal.CLAIMED, { rewardId });
        // Points stay after a box is opened, so 30 points open each box with a threshold of up to
        // 30, once.
        if (!row || pointsOf(player) < row.activityValue) refuse(GoalRefusal.POINTS, { rewardId });
        boxes.push(rewardId);
        const times = heldCards(player).includes(DOUBLING_CARD) ? 2 : 1;
        goods.give(player, multiplied(row.itemOrder, times));
        actionCounter.report(player, 'openedDailyBox', rewardId);
        return { ...ok, rewardId };
      },

      /** Returns no goals of the main tasks, because these tasks have messages of their own. */
      1925: () => ok,
    },

    entered: comeToday,

    newDay(player) {
      // Changes the fields of the existing record instead of replacing it, which also ends the
      // grant of the developer command.
      Object.assign(journal(player), { handedIn: [], boxes: [], isGranted: false });
      const left = pointsOf(player);
      if (left > 0) goods.take(player, [[Currency.ACTIVITY, left]]);
      // Connected heroes don't enter again at the change of day, so their login is counted here.
      // The others are counted when they next enter.
      if (player.session) comeToday(player);
    },

    commands: {
      daily: {
        help: 'Complete the daily goals',
        run(player) {
          // The goals become DONE but not handed in, so rewards still have to be claimed one by
          // one.
          journal(player).isGranted = true;
          news.tellChanges(player);
        },
      },
    },
  };
};
