import { readPrice } from '../items/readPrice';
import { ConfigDB } from '../texts/ConfigDB';

/** The game's settings for bosses. */
export const bossSettings = {
  /** The most tries at multi-player bosses, and how many may come back a day. */
  get multiTries(): number {
    return ConfigDB.getNumber(64);
  },
  get restoredTries(): number {
    return ConfigDB.getNumber(132);
  },
  /** For so long the hero may not go back to a boss that it has left. */
  get coolingMs(): number {
    return ConfigDB.getNumber(66);
  },
  get vipTries(): number {
    return ConfigDB.getNumber(116);
  },
  /** What it costs to call the camp, and how long it takes until that can be done again. */
  get callPrice(): number {
    return readPrice(ConfigDB.getValue(114) ?? '')[1];
  },
  get callSeconds(): number {
    return ConfigDB.getNumber(115);
  },
};
