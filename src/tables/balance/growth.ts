import { LAST_STAGE, stageOfLevel } from './levels';

/**
 * A way in which the hero becomes stronger beyond its level. Tables, drops, later bosses and the balance tool all read
 * these lines, so a new one is a line here and nothing else moves.
 */
export interface GrowthLine {
  name: string;
  /** What all its steps together add, as a share of the hero's own attributes. */
  gain: number;
  /** The stage that opens it. */
  opens: number;
  /** Absent where the steps come by themselves, as gear does. */
  steps?: GrowthSteps;
}

export interface GrowthSteps {
  /** The item that pays for them. */
  material: string;
  /** How many things are raised side by side, and how far each goes. */
  tracks: number;
  perTrack: number;
  /** The price of a track's step, from 1 on. */
  price(step: number): number;
  /** How much of the material a day of play brings at a hero's level. */
  supply(level: number): number;
}

/** A full set of gear of its level and of rarity 4. */
export const gear: GrowthLine = { name: '装备', gain: 1, opens: 0 };

export const growthLines: readonly GrowthLine[] = [gear];

/**
 * By how much a hero who takes its steps is stronger at a level than its own attributes say. A line gives most of its
 * steps soon after it opens.
 */
export function growthAt(level: number, lines = growthLines): number {
  const stage = stageOfLevel(level);
  return lines.reduce((sum, line) => sum + line.gain * shareAt(line, stage), 1);
}

function shareAt({ opens, steps }: GrowthLine, stage: number): number {
  if (stage <= opens) return 0;
  if (!steps) return stage / (stage + 10);
  return Math.sqrt((stage - opens) / (LAST_STAGE - opens));
}
