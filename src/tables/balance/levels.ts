/** Relations between levels, stages and days, for a hero who fights four hours a day. */

export const MAX_LEVEL = 100;
export const LAST_STAGE = 300;
/** Number of stages in a region. Each region ends with a breakthrough. */
export const REGION = 30;

/** Exponent that makes early stages quick and later ones slower. */
const BEND = 0.65;

/** Converts a stage to the hero's level when it gets there. `stageOfLevel` does the reverse. */
export const levelOfStage = (stage: number): number =>
  Math.max(2, Math.round(MAX_LEVEL * (stage / LAST_STAGE) ** BEND));
export const stageOfLevel = (level: number): number =>
  LAST_STAGE * (level / MAX_LEVEL) ** (1 / BEND);

/**
 * Number of levels by which a hero must exceed a boss to skip the waves before it. This also applies to the next bosses
 * on the same field. A higher number would mean days without a victory before the next real opponent.
 */
const OUTGROWN = 5;
export const GIVING_WAY = 3;
/** Returns whether the hero may skip a stage. New players see every stage of the first region. */
export const hasOutgrown = (level: number, stage: number): boolean =>
  stage > REGION && level >= levelOfStage(stage) + OUTGROWN;

/** Number of monsters that a hero kills in a minute of play. `KILLS_A_DAY` is the number in a day of play. */
export const KILLS_PER_MINUTE = 25;
/** Number of monsters that count as killed in a minute offline: eight hours away yield as much as one hour of play. */
export const KILLS_A_MINUTE_AWAY = KILLS_PER_MINUTE / 8;
export const MINUTES_A_DAY = 240;
export const KILLS_A_DAY = KILLS_PER_MINUTE * MINUTES_A_DAY;

/**
 * Returns the number of monsters of its own level that a hero has to kill for the next level. This takes less than a
 * minute at the start of the game, and about a day at the highest levels.
 */
export const killsAt = (level: number): number => 8 + level ** 2.5 / 15;

/** Minutes of play that yield as much as a night offline. */
export const MINUTES_A_NIGHT = 105;

/** Number of days after which a hero reaches each level */
const days = [0, 0];
for (let level = 1; level < MAX_LEVEL; level++) {
  const killsADay = KILLS_PER_MINUTE * (MINUTES_A_DAY + MINUTES_A_NIGHT);
  days.push(days[level]! + killsAt(level) / killsADay);
}
export const dayOfLevel = (level: number): number => days[level]!;
export const levelOfDay = (day: number): number => days.findLastIndex((reached) => reached <= day);

/**
 * Number of breakthroughs after the last stage. Players win that stage after about three weeks, and the breakthroughs
 * last until the end of the second month.
 */
export const LATE_BREAKTHROUGHS = 7;
const DAY_OF_LAST_STAGE = 19;
const DAYS_BETWEEN = 6;
export const dayOfLate = (breakthrough: number): number =>
  DAY_OF_LAST_STAGE + DAYS_BETWEEN * breakthrough;
/** Returns how many breakthroughs after the last stage a hero has made by a day. */
export const lateBreakthroughsBy = (day: number): number =>
  Math.min(LATE_BREAKTHROUGHS, Math.max(0, Math.floor((day - DAY_OF_LAST_STAGE) / DAYS_BETWEEN)));

/** Returns the base value from which all attributes of a level are derived. It rises quickly at early levels. */
export function forceAt(level: number): number {
  const steps = level - 1;
  return 40 + 5 * steps + steps ** 2 / 20;
}
