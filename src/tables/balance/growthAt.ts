import { type GrowthLine, incomeOf } from './GrowthLine';
import { growthLines } from './growth';
import { dayOfLevel, forceAt, LAST_STAGE, MAX_LEVEL, stageOfLevel } from './levels';

const allLines: readonly GrowthLine[] = Object.values(growthLines);

/** What a full set of gear of the hero's level and of rarity 4 adds, as a share of its own attributes. */
export const GEAR_GAIN = 1;

/** By how much a hero who takes its steps is stronger at a level than its own attributes say. */
export function growthAt(level: number, lines = allLines): number {
  const gear = GEAR_GAIN * gearShare(level);
  const last = forceAt(MAX_LEVEL) / forceAt(level);
  let growth = 1 + gear;
  for (const line of lines) {
    growth += line.gain * shareAt(line, level) * (line.isOfGear ? gear : last);
  }
  return growth;
}

/** A new hero has to find its first set; in the end some pieces are rarer than 4. */
function gearShare(level: number): number {
  const stage = stageOfLevel(level);
  return (1.1 * stage) / (stage + 20);
}

/** How much of a line a hero has done when it comes to a level. */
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

/** How many steps of a line a hero has taken when it comes to a level. */
export const stepsAt = (line: GrowthLine, level: number): number =>
  Math.floor(shareAt(line, level) * line.tracks * line.steps);

/** How many steps of a line have come by themselves when a hero comes to a stage, or a late breakthrough. */
export const rewardsAt = (
  { tracks, steps, late = 0 }: GrowthLine,
  stage: number,
  lateBreakthroughs = 0,
): number => ((tracks * steps - late) * stage) / LAST_STAGE + Math.min(late, lateBreakthroughs);

/** The same for the tracks of a line. */
export const tracksAt = (
  { tracks, isCollected, late = 0 }: GrowthLine,
  stage: number,
  lateBreakthroughs = 0,
): number =>
  isCollected
    ? 1 + Math.floor(((tracks - late - 1) * stage) / LAST_STAGE) + Math.min(late, lateBreakthroughs)
    : tracks;

/** How many steps an amount of material pays for, the lowest track first. */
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
