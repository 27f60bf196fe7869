import type { MaterialGroup } from './materials';

/**
 * An upgrade line is a way to make the hero stronger apart from its level, such as strengthening gear or feeding the
 * mount. It has one or more tracks, for instance one for each equipment slot, which are raised step by step.
 * `growth.ts` lists all upgrade lines.
 */
export interface GrowthLine {
  /**
   * Attributes that all steps of the upgrade line add together, as a share of the hero's own attributes at the highest
   * level
   */
  gain: number;
  /** Whether `gain` is a share of the attributes of the hero's gear instead */
  isOfGear?: boolean;
  /** Number of the stage that unlocks the upgrade line */
  opens: number;
  /**
   * Id of the item that pays for the steps. A function chooses one of several items; `luck` is a random number from 0
   * to below 1.
   */
  material?: string | ((level: number, luck: number) => string);
  /** Share of the material that comes from monsters. The rest comes from dungeons. Default: a half. */
  ofMonsters?: number;
  /** Group of dungeons that give the part of the material which does not come from monsters */
  dungeon?: MaterialGroup;
  /** Returns how many pieces of the material a hero of this level gets in a day of play. */
  supply(level: number): number;
  /** Returns how much of a price one piece of the material pays. Default: 1. */
  worth?(level: number): number;
  /** Number of tracks, which are raised separately, such as equipment slots. Each has `steps` steps. */
  tracks: number;
  steps: number;
  /** Returns the price of a step of a track, both counted from 1. */
  price(step: number, track: number): number;
  /** Whether the player gets the steps as rewards for stages instead of paying for them. */
  comesWithStages?: boolean;
  /** Whether the tracks themselves, such as outfits, are rewards for stages, too. */
  isCollected?: boolean;
  /** Number of steps or tracks that the player gets as rewards after the last stage, one with each breakthrough */
  late?: number;
  /** Whether this is a bonus that rises by itself when all tracks of another upgrade line have reached a step */
  isMastery?: boolean;
}

/**
 * Parameters of an upgrade line whose prices rise by a constant factor from step to step. Players take dozens of steps
 * on the first day, and still one a week after two months.
 */
interface Pace {
  tracks: number;
  steps: number;
  /** Pieces of the material that a hero gets in a day of play */
  aDay: number;
  /** Price of a track's last step, divided by the price of its first one. */
  dearer?: number;
}

/** Number of days that players need to complete an upgrade line. */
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

/** Like `paced`, for outfits, gods and other things that the hero gets as a reward: their first step is free. */
export function collected(pace: Pace) {
  const line = paced(pace);
  const price = (step: number) => (step === 1 ? 0 : line.price(step));
  return { ...line, price, isCollected: true };
}

/** Returns how much a hero of this level can pay for an upgrade line with the material from one day of play. */
export const incomeOf = ({ supply, worth }: GrowthLine, level: number): number =>
  supply(level) * (worth?.(level) ?? 1);
