import type { MaterialGroup } from './materials';

/**
 * A way to make the hero stronger apart from its level, such as strengthening gear or feeding the mount. One or more
 * tracks are raised step by step. `growth.ts` lists all of these lines.
 */
export interface GrowthLine {
  /**
   * Attributes that all steps of the line add together, as a share of the hero's own attributes at the highest level
   */
  gain: number;
  /** Whether `gain` is a share of the attributes of the hero's gear instead */
  isOfGear?: boolean;
  /** Number of the stage that unlocks the line */
  opens: number;
  /**
   * Id of the item that pays for steps. A function chooses one of several; `luck` is a random number from 0 to below 1.
   */
  material?: string | ((level: number, luck: number) => string);
  /** Share of the material that monsters drop. Default: a half. Dungeons give the remaining part. */
  ofMonsters?: number;
  /** Group of dungeons that give the remaining part of the material */
  dungeon?: MaterialGroup;
  /** Returns how many pieces of the material a day of play yields at a hero's level. */
  supply(level: number): number;
  /** Returns how much of a price one piece of the material pays. Default: 1. */
  worth?(level: number): number;
  /** Number of things that are raised side by side, such as equipment slots, and number of steps of each */
  tracks: number;
  steps: number;
  /** Returns the price of a step of a track, both counted from 1. */
  price(step: number, track: number): number;
  /** Whether the steps are rewards for stages instead of purchases. */
  comesWithStages?: boolean;
  /** Whether the tracks are rewards for stages, too. */
  isCollected?: boolean;
  /** Number of these reward steps that follow after the last stage, one with each late breakthrough */
  late?: number;
  /** Whether the line rises by itself when all tracks of another line have reached a step */
  isMastery?: boolean;
}

/**
 * Parameters of a line whose prices rise by a constant factor from step to step. Players take dozens of steps on the
 * first day, and still one a week after two months.
 */
interface Pace {
  tracks: number;
  steps: number;
  /** Pieces of the material that a hero gets in a day of play */
  aDay: number;
  /** Price of a track's last step relative to its first one. */
  dearer?: number;
}

/** Number of days after which a line is complete. */
const DAYS_OF_GROWTH = 66;
const DEARER = 30;

export function paced({ tracks, steps, aDay, dearer = DEARER }: Pace) {
  const rise = dearer ** (1 / steps);
  const first = (((aDay * DAYS_OF_GROWTH) / tracks) * (rise - 1)) / (dearer - 1);
  return {
    tracks,
    steps,
    supply: () => aDay,
    price: (step: number) => Math.max(1, Math.round(first * rise ** (step - 1))),
  };
}

/** Creates a line like `paced` does, but its first step is a reward, as for outfits and gods. */
export function collected(pace: Pace) {
  const line = paced(pace);
  const price = (step: number) => (step === 1 ? 0 : line.price(step));
  return { ...line, price, isCollected: true };
}

/** Returns how much of a line's prices the material from a day of play pays for. */
export const incomeOf = ({ supply, worth }: GrowthLine, level: number): number =>
  supply(level) * (worth?.(level) ?? 1);
