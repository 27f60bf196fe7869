import type { MaterialGroup } from './materials';

/** A way in which the hero becomes stronger beyond its level. `growth.ts` lists them all. */
export interface GrowthLine {
  /** What all its steps together add, as a share of the hero's own attributes at the highest level. */
  gain: number;
  /** The share is one of what the hero's gear gives. */
  isOfGear?: boolean;
  /** The stage that opens it. */
  opens: number;
  /** The item that pays for its steps, or one of several: `luck` is from 0 to below 1. */
  material?: string | ((level: number, luck: number) => string);
  /** Which share of the material monsters leave: half unless told, for dungeons bring the rest. */
  ofMonsters?: number;
  /** The group of material dungeons that brings what monsters don't leave. */
  dungeon?: MaterialGroup;
  /** How many pieces of the material a day of play brings at a hero's level. */
  supply(level: number): number;
  /** For how many of those in which prices are counted a piece stands; one unless told. */
  worth?(level: number): number;
  /** How many things are raised side by side, and how far each of them. */
  tracks: number;
  steps: number;
  /** What a step of a track costs, both from 1 on. */
  price(step: number, track: number): number;
  /** Its steps are rewards: they come as the hero climbs. */
  comesWithStages?: boolean;
  /** So do its tracks. */
  isCollected?: boolean;
  /** So many of these rewards come only after the last stage, each with a late breakthrough. */
  late?: number;
  /** It rises by itself with another line. */
  isMastery?: boolean;
}

/**
 * The law of growth: each step of a line costs by the same share more than the one before. So they come by the dozen on
 * the first day, and two months later there still is one every week.
 */
interface Pace {
  tracks: number;
  steps: number;
  /** How many pieces of the material a day of play brings. */
  aDay: number;
  /** How many times as much as its first step the last one of a track costs. */
  dearer?: number;
}

/** After so many days a line is at its end. */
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

/** The same for looks, gods and the like: each comes as a reward, which is its first step. */
export function collected(pace: Pace) {
  const line = paced(pace);
  const price = (step: number) => (step === 1 ? 0 : line.price(step));
  return { ...line, price, isCollected: true };
}

/** How far a day of play brings a line, in its prices. */
export const incomeOf = ({ supply, worth }: GrowthLine, level: number): number =>
  supply(level) * (worth?.(level) ?? 1);
