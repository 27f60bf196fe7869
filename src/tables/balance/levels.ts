export const MAX_LEVEL = 100;
export const LAST_STAGE = 300;

/** Stages fly by at first; each later one asks for more. */
const BEND = 0.65;

/** The hero's level when it comes to a stage, and the other way round. */
export const levelOfStage = (stage: number): number =>
  Math.max(2, Math.round(MAX_LEVEL * (stage / LAST_STAGE) ** BEND));
export const stageOfLevel = (level: number): number =>
  LAST_STAGE * (level / MAX_LEVEL) ** (1 / BEND);
