import { ConfigDB } from '#tables/texts/ConfigDB';

const numberOf = (id: number) => Number(ConfigDB.getValue(id) ?? 0);

/** The game's settings for bosses. */
export const bossSettings = {
  /** The most tries at multi-player bosses, and how many may come back a day. */
  get multiTries(): number {
    return numberOf(64);
  },
  get restoredTries(): number {
    return numberOf(132);
  },
  /** For so long the hero may not go back to a boss that it has left. */
  get coolingMs(): number {
    return numberOf(66);
  },
  get vipTries(): number {
    return numberOf(116);
  },
  /** What it costs to call the camp, and how long it takes until that can be done again. */
  get callPrice(): number {
    return Number(ConfigDB.getValue(114)?.split(':')[1] ?? 0);
  },
  get callSeconds(): number {
    return numberOf(115);
  },
};
