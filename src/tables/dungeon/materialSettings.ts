import { ConfigDB } from '../texts/ConfigDB';

/** The game's settings for material dungeons and errands. */
export const materialSettings = {
  /** The VIP level that sweeps all groups at once. */
  get sweepLevel(): number {
    return ConfigDB.getNumber(43);
  },
  /** How many tries everybody may buy a day, by group. */
  get boughtTries(): number {
    return ConfigDB.getNumber(44);
  },
  get dispatches(): number {
    return ConfigDB.getNumber(130);
  },
  get freeRefreshes(): number {
    return ConfigDB.getNumber(134);
  },
  /** What another board costs, and one with better errands. */
  get refreshPrice(): number {
    return ConfigDB.getNumber(127);
  },
  get betterPrice(): number {
    return ConfigDB.getNumber(128);
  },
  /** What it costs to have an errand done at once, by the minute. */
  get minutePrice(): number {
    return ConfigDB.getNumber(135);
  },
};
