import { ConfigDB } from '#tables/texts/ConfigDB';

const numberOf = (id: number) => Number(ConfigDB.getValue(id) ?? 0);

/** The game's settings for material dungeons and errands. */
export const materialSettings = {
  /** The VIP level that sweeps all groups at once. */
  get sweepLevel(): number {
    return numberOf(43);
  },
  /** How many tries everybody may buy a day, by group. */
  get boughtTries(): number {
    return numberOf(44);
  },
  get dispatches(): number {
    return numberOf(130);
  },
  get freeRefreshes(): number {
    return numberOf(134);
  },
  /** What another board costs, and one with better errands. */
  get refreshPrice(): number {
    return numberOf(127);
  },
  get betterPrice(): number {
    return numberOf(128);
  },
  /** What it costs to have an errand done at once, by the minute. */
  get minutePrice(): number {
    return numberOf(135);
  },
};
