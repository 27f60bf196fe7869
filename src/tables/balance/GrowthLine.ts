import type { MaterialGroup } from './materials';

/** A way to make the hero stronger apart from its level. `growth.ts` lists them all. */
export interface GrowthLine {
  /** Total gain of all steps, as a share of the hero's own attributes at the highest level. */
  gain: number;
  /** Whether `gain` is a share of what the hero's gear gives instead. */
  isOfGear?: boolean;
  /** Stage that unlocks the line. */
  opens: number;
  /** Id of the item that pays for steps. A function chooses one of several; `luck` is from 0 to below 1. */
  material?: string | ((level: number, luck: number) => string);
  /** Share of the material that monsters drop. Default: a half. Dungeons give the rest. */
  ofMonsters?: number;
  /** Group of material dungeons that gives the rest of the material. */
  dungeon?: MaterialGroup;
  /** Returns how many pieces of the material a day of play yields at a hero's level. */
  supply(level: number): number;
  /** Returns the value of one piece in units of the prices. Default: 1. */
  worth?(level: number): number;
  /** Number of things that are upgraded side by side, and steps of each. */
  tracks: number;
  steps: number;
  /** Returns the price of a step of a track, both counted from 1. */
  price(step: number, track: number): number;
  /** Whether the steps are rewards for stages instead of purchases. */
  comesWithStages?: boolean;
  /** Whether the tracks are rewards for stages, too. */
  isCollected?: boolean;
  /** Number of these rewards that come only after the last stage, one with each late breakthrough. */
  late?: number;
  /** Whether the line rises by itself together with another one. */
  isMastery?: boolean;
}

/**
 * Parameters of a line whose steps rise in price by a constant factor. Players take dozens of steps on the first day,
 * and still one a week after two months.
 */
interface Pace {
  tracks: number;
  steps: number;
  /** Pieces of the material that a day of play yields. */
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

/** Like `paced`, for lines whose first step is a reward, such as looks and gods. */
export function collected(pace: Pace) {
  const line = paced(pace);
  const price = (step: number) => (step === 1 ? 0 : line.price(step));
  return { ...line, price, isCollected: true };
}

/** Returns how much of a line's prices a day of play pays for. */
export const incomeOf = ({ supply, worth }: GrowthLine, level: number): number =>
  supply(level) * (worth?.(level) ?? 1);
