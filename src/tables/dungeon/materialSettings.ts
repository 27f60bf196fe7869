import { ConfigDB } from '../texts/ConfigDB';

/** Settings for material dungeons and errands. */
export const materialSettings = {
  /** VIP level from which players can claim the rewards of all material dungeons at once, without a fight */
  get sweepLevel(): number {
    return ConfigDB.getNumber(43);
  },
  /** Number of additional attempts that every player can buy per day in each group of material dungeons. */
  get boughtTries(): number {
    return ConfigDB.getNumber(44);
  },
  get dispatches(): number {
    return ConfigDB.getNumber(130);
  },
  get freeRefreshes(): number {
    return ConfigDB.getNumber(134);
  },
  /** Price of a new list of errands. `betterPrice` is that of a list with better ones. */
  get refreshPrice(): number {
    return ConfigDB.getNumber(127);
  },
  get betterPrice(): number {
    return ConfigDB.getNumber(128);
  },
  /** Price per minute of finishing an errand at once. */
  get minutePrice(): number {
    return ConfigDB.getNumber(135);
  },
};
