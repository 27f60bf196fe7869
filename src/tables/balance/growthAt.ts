import { type GrowthLine, incomeOf } from './GrowthLine';
import { growthLines } from './growth';
import { dayOfLevel, forceAt, LAST_STAGE, MAX_LEVEL, stageOfLevel } from './levels';

const allLines: readonly GrowthLine[] = Object.values(growthLines);

/** Attributes of a full set of gear of the hero's level and of rarity 4, as a share of the hero's own attributes */
export const GEAR_GAIN = 1;

/** Returns the factor by which a hero with all expected upgrades is stronger than without any. */
export function growthAt(level: number, lines = allLines): number {
  const gear = GEAR_GAIN * gearShare(level);
  const last = forceAt(MAX_LEVEL) / forceAt(level);
  let growth = 1 + gear;
  for (const line of lines) {
    growth += line.gain * shareAt(line, level) * (line.isOfGear ? gear : last);
  }
  return growth;
}

/**
 * Returns the strength of a hero's gear at a level, relative to a full set of rarity 4. It exceeds 1 late in the game,
 * when some pieces are rarer.
 */
function gearShare(level: number): number {
  const stage = stageOfLevel(level);
  return (1.1 * stage) / (stage + 20);
}

/** Returns the share of an upgrade line's total attributes that a hero has reached at a level. */
function shareAt(line: GrowthLine, level: number): number {
  const stage = stageOfLevel(level);
  if (stage < line.opens) return 0;
  if (line.comesWithStages) return rewardsAt(line, stage) / (line.tracks * line.steps);
  let material = 0;
  for (let before = 1; before < level; before++) {
    material += incomeOf(line, before) * (dayOfLevel(before + 1) - dayOfLevel(before));
  }
  return stepsFor(line, tracksAt(line, stage), material) / (line.tracks * line.steps);
}

/** Returns the number of steps of an upgrade line that a hero has taken at a level. */
export const stepsAt = (line: GrowthLine, level: number): number =>
  Math.floor(shareAt(line, level) * line.tracks * line.steps);

/**
 * Returns the number of steps of an upgrade line that a hero has received as rewards for stages, and for breakthroughs
 * after the last stage.
 */
export const rewardsAt = (
  { tracks, steps, late = 0 }: GrowthLine,
  stage: number,
  lateBreakthroughs = 0,
): number => ((tracks * steps - late) * stage) / LAST_STAGE + Math.min(late, lateBreakthroughs);

/**
 * Returns the number of tracks of an upgrade line, such as outfits, that a hero has received as rewards for stages, and
 * for breakthroughs after the last stage.
 */
export const tracksAt = (
  { tracks, isCollected, late = 0 }: GrowthLine,
  stage: number,
  lateBreakthroughs = 0,
): number =>
  isCollected
    ? 1 + Math.floor(((tracks - late - 1) * stage) / LAST_STAGE) + Math.min(late, lateBreakthroughs)
    : tracks;

/** Returns the number of steps that an amount of material pays for, if the player always raises the lowest track. */
function stepsFor({ steps, price }: GrowthLine, tracks: number, material: number): number {
  let left = material;
  for (let step = 1; step <= steps; step++) {
    for (let track = 1; track <= tracks; track++) {
      left -= price(step, track);
      if (left < 0) return (step - 1) * tracks + track - 1;
    }
  }
  return tracks * steps;
}
