import { dayOfLevel, forceAt, MAX_LEVEL, stageOfLevel } from './levels';

/**
 * A way in which the hero becomes stronger beyond its level. Rows, drops, later bosses and the balance tool all read
 * these lines, so a new one is a line here and nothing else moves.
 */
export interface GrowthLine {
  name: string;
  /** What all its steps together add, as a share of the hero's own attributes at the highest level. */
  gain: number;
  /** The stage that opens it. */
  opens: number;
  /** The item that pays for its steps. */
  material: string;
  /** How many things are raised side by side, and how far each of them. */
  tracks: number;
  steps: number;
  /** What a step of a track costs, from 1 on. */
  price(step: number): number;
  /** How much of the material a day of play brings at a hero's level. */
  supply(level: number): number;
}

export const growthLines: readonly GrowthLine[] = [];

/** What a full set of gear of the hero's level and of rarity 4 adds, as a share of its own attributes. */
export const GEAR_GAIN = 1;

/** By how much a hero who takes its steps is stronger at a level than its own attributes say. */
export function growthAt(level: number, lines = growthLines): number {
  const ofLines = lines.reduce((sum, line) => sum + line.gain * shareAt(line, level), 0);
  return 1 + GEAR_GAIN * gearShare(level) + (ofLines * forceAt(MAX_LEVEL)) / forceAt(level);
}

/** A new hero has to find its first set; in the end some pieces are rarer than 4. */
function gearShare(level: number): number {
  const stage = stageOfLevel(level);
  return (1.1 * stage) / (stage + 20);
}

/** How much of a line a hero has done when it comes to a level. */
function shareAt(line: GrowthLine, level: number): number {
  let material = 0;
  for (let before = 1; before < level; before++) {
    if (stageOfLevel(before) < line.opens) continue;
    material += line.supply(before) * (dayOfLevel(before + 1) - dayOfLevel(before));
  }
  return stepsFor(line, material) / (line.tracks * line.steps);
}

/** How many steps an amount of material pays for, the lowest track first. */
export function stepsFor({ tracks, steps, price }: GrowthLine, material: number): number {
  let left = material;
  for (let step = 1; step <= steps; step++) {
    const cost = price(step);
    if (left < tracks * cost) return (step - 1) * tracks + Math.floor(left / cost);
    left -= tracks * cost;
  }
  return tracks * steps;
}
