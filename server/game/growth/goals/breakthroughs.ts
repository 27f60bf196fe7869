/*
 * Keeps a hero's rank, the stored number `rebirth`, and moves it up one stage at a time. The
 * conditions of the next stage are table rows whose counts come from the game's goals, and
 * GoalNews pushes them to the client as 2707. Message 2709 checks the conditions and opens a
 * trial, either a fight or a test of survival. Both kinds of trial end in one function, which on a
 * win raises the rank, gives the reward and then reports the result. The rank also feeds the
 * hero's strength, so it has to be stored before strength is refreshed.
 */
import type { EntryDTO4 } from '#framework/net/messages.generated';
import { clamp } from '#framework/values/numbers';
import { Hero } from '#server/fight/Hero';
import type { Game, ServerFeature } from '#server/Game';
import { openSoloFight } from '#server/game/pve/soloFight';
import { SECOND } from '#server/rules/Clock';
import { GoalNews } from '#server/rules/GoalNews';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import { MapType } from '#tables/map/MapType';
import { AchieveGoalsDB } from '#tables/task/AchieveGoalsDB';
import { GoalState } from '#tables/task/Goal';
import { type TransmigrateGoalsCfg, TrialKind } from '#tables/task/TransmigrateGoalsCfg';

const Refusal = { NOT_DONE: 2703, NOT_IN_TRIAL: 2704 } as const;

const journal = roleRecord('breakthroughs', () => ({
  /** Ids of the conditions that a developer command has fulfilled. */
  granted: [] as number[],
}));

/** Breakthroughs, by which a hero reaches a higher rank. A hero who fulfils all conditions has to win a trial. */
export const breakthroughs = (game: Game): ServerFeature => {
  const { maps, goods, actionCounter, strength, tables } = game;
  const { mainGoals } = game.index(AchieveGoalsDB);

  // A stage without a table entry gives an empty list, by which the callers notice that no further
  // breakthrough exists.
  const rowsOf = (stage: number): readonly TransmigrateGoalsCfg[] =>
    mainGoals[stage]?.children ?? [];

  // The first row of a breakthrough contains its attributes.
  strength.add(({ rebirth }) => rowsOf(rebirth).slice(0, 1));

  function describe(player: Player, row: TransmigrateGoalsCfg): EntryDTO4 {
    // Rows of a stage that the hero has already reached count as met without counting again. At
    // rank 3, a row with `id2` 3 is full, while one with `id2` 4 still depends on a grant or its
    // count.
    const isMet = row.id2 <= player.rebirth || journal(player).granted.includes(row.id);
    // The cap makes the comparison below sufficient: with a target of 50, a count of 70 becomes
    // 50, which isn't below the target and therefore means DONE.
    const value = isMet ? row.maxjindu : Math.min(row.maxjindu, game.goals.count(player, row));
    return { key: row.id, value, state: value < row.maxjindu ? GoalState.RUNNING : GoalState.DONE };
  }

  /** Returns the conditions of the next breakthrough. After the last one, returns the conditions of that one. */
  const conditionsOf = (player: Player): EntryDTO4[] => {
    const next = rowsOf(player.rebirth + 1);
    const rows = next.length > 0 ? next : rowsOf(player.rebirth);
    return rows.map((row) => describe(player, row));
  };

  const news = new GoalNews(game, conditionsOf, (player, taskList) =>
    player.push(2707, { ...ok, taskList }),
  );
  const progressOf = (player: Player) => ({ level: player.rebirth, taskList: news.list(player) });

  function openTrial(player: Player, row: TransmigrateGoalsCfg): void {
    if (row.type === TrialKind.FIGHT) openFight(player, row);
    else openThunder(player, row);
  }

  // The rank rises before the push, so a win already reports the new level and the conditions that
  // follow it. After a loss the message carries the unchanged progress.
  function finish(player: Player, isWin: boolean): void {
    if (isWin) reach(player, player.rebirth + 1);
    player.push(2710, { result: isWin, ...progressOf(player) });
  }

  /** Starts the trial against the hero's own shadow, which has the same gender. */
  function openFight(player: Player, { mapid }: TransmigrateGoalsCfg): void {
    const trial = openSoloFight(maps, mapid, (isWin) => finish(player, isWin));
    // The first group of the map's monsters holds one shadow for each gender, with the gender as
    // index.
    const [shadows] = tables.MonsterPoint[mapid]!.monsterlist;
    trial.addMonsters(shadows![player.role.gender!]!);
    trial.enter(player);
  }

  /** Starts the trial of surviving the thunder for some time. */
  function openThunder(player: Player, { mapid, time }: TransmigrateGoalsCfg): void {
    // Refers to `trial` and `strikers`, which get their values further down. This works because
    // the callbacks run only after the map has been opened and filled. A call during `maps.open`
    // would throw.
    const end = (isWin: boolean) => {
      trial.end();
      for (const striker of strikers) trial.remove(striker);
      finish(player, isWin);
    };
    const trial = maps.open(mapid, {
      petsStay: true,
      timeLimit: time * SECOND,
      // Time running out is the win here, as the hero has survived. The `died` callback ends the
      // trial as a loss, but only for a Hero, so the death of another unit changes nothing.
      timeOut: () => end(true),
      died: (_, unit) => unit instanceof Hero && end(false),
    });
    const [striker] = tables.MonsterPoint[mapid]!.monsterlist[0]!;
    const strikers = trial.addMonsters(striker, { isAggressive: true });
    // The hero starts in the middle of the map, where the thunder is, because the thunder doesn't move.
    trial.enter(player, { cell: trial.field.map.monsterList[1]![0] });
  }

  // Expects a stage that has at least one row, since the first row holds the reward. The rank is
  // stored first because the strength source above reads it during the refresh.
  function reach(player: Player, stage: number): void {
    player.stored.rebirth = stage;
    goods.give(player, rowsOf(stage)[0]!.itemOrder);
    strength.refresh(player);
    actionCounter.report(player, 'brokeThrough', stage);
  }

  return {
    answers: {
      2706: (player) => ({ ...ok, ...progressOf(player) }),

      2709: (player) => {
        const [first] = rowsOf(player.rebirth + 1);
        const isReady = conditionsOf(player).every(({ state }) => state === GoalState.DONE);
        // The check for a first row is needed besides the conditions. After the last breakthrough,
        // `conditionsOf` falls back to the rows already passed, which are all DONE, so the
        // conditions alone would let the hero in.
        if (!first || !isReady) refuse(Refusal.NOT_DONE);
        maps.requireField(player);
        openTrial(player, first);
        return { ...ok, level: player.rebirth };
      },

      2711: (player) => {
        const trial = maps.instanceOf(player);
        // A player who is in no instance gives undefined here, which differs from the map type as
        // well and is refused in the same way.
        if (trial?.line.mapType !== MapType.BREAKTHROUGH) refuse(Refusal.NOT_IN_TRIAL);
        trial.end();
        maps.toField(player);
        return ok;
      },
    },

    commands: {
      break: {
        help: 'Meet the conditions of the next breakthrough, or set the number of breakthroughs: @ break 3',
        run(player, stage = '') {
          if (stage) {
            const last = Object.keys(mainGoals).length;
            // Anything that isn't a number becomes 0, fractions are cut and the rest is limited:
            // 'abc' gives 0, '2.7' gives 2, and '99' gives the last stage. The limit is the number
            // of stages, so it relies on stages being numbered from 1 without gaps.
            player.stored.rebirth = clamp(Math.trunc(Number(stage)) || 0, 0, last);
            strength.refresh(player);
            actionCounter.report(player, 'brokeThrough', player.rebirth);
          } else {
            // Replaces earlier grants with the rows of the next stage only. The trial still has to
            // be won, and the stage after that starts without grants.
            journal(player).granted = rowsOf(player.rebirth + 1).map(({ id }) => id);
          }
          player.push(2706, { ...ok, ...progressOf(player) });
        },
      },
    },

    rich(player) {
      player.stored.rebirth = Object.keys(mainGoals).length;
      player.push(2706, { ...ok, ...progressOf(player) });
    },
  };
};
