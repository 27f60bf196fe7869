/** How levels, stages and days go together for a hero who fights four hours a day. */

export const MAX_LEVEL = 100;
export const LAST_STAGE = 300;
/** A region has so many stages, and ends with a breakthrough. */
export const REGION = 30;

/** Stages fly by at first; each later one asks for more. */
const BEND = 0.65;

/** The hero's level when it comes to a stage, and the other way round. */
export const levelOfStage = (stage: number): number =>
  Math.max(2, Math.round(MAX_LEVEL * (stage / LAST_STAGE) ** BEND));
export const stageOfLevel = (level: number): number =>
  LAST_STAGE * (level / MAX_LEVEL) ** (1 / BEND);

/**
 * Whoever is so many levels above a boss, after days away perhaps, need not clear the way to it, and some of the next ones
 * on the same field give way to it, too. More would leave days without a win before the next boss that is a match.
 */
const OUTGROWN = 5;
export const GIVING_WAY = 3;
export const hasOutgrown = (level: number, stage: number): boolean =>
  level >= levelOfStage(stage) + OUTGROWN;

/** How many monsters fall while a hero fights for a minute, and in a day of play. */
export const KILLS_PER_MINUTE = 25;
/** Eight hours away bring what one hour of watching does. */
export const KILLS_A_MINUTE_AWAY = KILLS_PER_MINUTE / 8;
export const MINUTES_A_DAY = 240;
export const KILLS_A_DAY = KILLS_PER_MINUTE * MINUTES_A_DAY;

/** How many monsters of its own level lead a hero to the next one: a minute's at first, a day's in the end. */
export const killsAt = (level: number): number => 8 + level ** 2.5 / 15;

/** A night away brings what so many minutes of watching do. */
export const MINUTES_A_NIGHT = 105;

/** So many days have passed when a hero reaches each level. */
const days = [0, 0];
for (let level = 1; level < MAX_LEVEL; level++) {
  const killsADay = KILLS_PER_MINUTE * (MINUTES_A_DAY + MINUTES_A_NIGHT);
  days.push(days[level]! + killsAt(level) / killsADay);
}
export const dayOfLevel = (level: number): number => days[level]!;
export const levelOfDay = (day: number): number => days.findLastIndex((reached) => reached <= day);

/** Whoever has won the last stage, after three weeks, goes on breaking through until two months are over. */
export const LATE_BREAKTHROUGHS = 7;
const DAY_OF_LAST_STAGE = 19;
const DAYS_BETWEEN = 6;
export const dayOfLate = (breakthrough: number): number =>
  DAY_OF_LAST_STAGE + DAYS_BETWEEN * breakthrough;
/** How many of them lie behind a hero after so many days of play. */
export const lateBreakthroughsBy = (day: number): number =>
  Math.min(LATE_BREAKTHROUGHS, Math.max(0, Math.floor((day - DAY_OF_LAST_STAGE) / DAYS_BETWEEN)));

/** The measure of a level, from which all attributes follow. Early levels count for much, late ones are many. */
export function forceAt(level: number): number {
  const steps = level - 1;
  return 40 + 5 * steps + steps ** 2 / 20;
}
