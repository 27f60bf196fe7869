import type { goalKinds } from '#content/growth/goalKinds';

export type Goal = readonly [kind: keyof typeof goalKinds, count: number];

/** Goals for each of a new hero's first seven days. The last two goals of each day require most of an evening. */
// biome-ignore format: one line for each day
export const sevenDayGoals: readonly (readonly Goal[])[] = [
  [['level', 12], ['climb', 10], ['kill', 300], ['smelt', 20], ['strengthen', 20], ['personalBoss', 2], ['level', 30], ['climb', 40]],
  [['dungeon', 4], ['tower', 5], ['mount', 8], ['gem', 6], ['personalBoss', 10], ['kill', 2000], ['climb', 70], ['level', 42]],
  [['arena', 3], ['multiBoss', 1], ['star', 8], ['smelt', 300], ['tower', 10], ['dungeon', 12], ['strengthen', 100], ['climb', 95]],
  [['gem', 20], ['mount', 16], ['personalBoss', 30], ['arena', 8], ['kill', 4500], ['tower', 14], ['level', 52], ['climb', 115]],
  [['multiBoss', 4], ['star', 16], ['dungeon', 30], ['smelt', 700], ['skills', 100], ['strengthen', 130], ['level', 56], ['climb', 130]],
  [['arena', 15], ['gem', 40], ['mount', 22], ['personalBoss', 60], ['tower', 18], ['kill', 8000], ['level', 60], ['climb', 145]],
  [['multiBoss', 8], ['star', 24], ['dungeon', 50], ['smelt', 1200], ['skills', 125], ['strengthen', 150], ['level', 63], ['climb', 155]],
];

/**
 * Goals that a player reaches by playing half an hour a day. They can be repeated each week, even when the player has
 * cleared all stages.
 */
const paces: readonly Goal[] = [
  ['dungeon', 3],
  ['kill', 300],
  ['personalBoss', 2],
  ['arena', 1],
  ['smelt', 120],
  ['star', 3],
  ['donation', 2],
  ['gem', 2],
  ['multiBoss', 1],
  ['draw', 3],
  ['formation', 1],
];
const GOALS_A_DAY = 8;

/** Returns the goals of a later week, as a list for each day. Progress counts from the first day of the week. */
export const goalsOfWeek = (week: number): readonly (readonly Goal[])[] =>
  sevenDayGoals.map((_, index) =>
    Array.from({ length: GOALS_A_DAY }, (_, goal): Goal => {
      const [kind, aDay] = paces[(GOALS_A_DAY * index + goal + week) % paces.length]!;
      return [kind, aDay * (index + 1)];
    }),
  );
