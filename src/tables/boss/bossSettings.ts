import { readPrice } from '../items/readPrice';
import { ConfigDB } from '../texts/ConfigDB';

/** Settings for bosses. */
export const bossSettings = {
  /** Maximum number of attempts at shared bosses. The hero regains `restoredTries` of them per day. */
  get multiTries(): number {
    return ConfigDB.getNumber(64);
  },
  get restoredTries(): number {
    return ConfigDB.getNumber(132);
  },
  /** Time for which the hero can't return to a boss that it has left. */
  get coolingMs(): number {
    return ConfigDB.getNumber(66);
  },
  get vipTries(): number {
    return ConfigDB.getNumber(116);
  },
  /** Price of calling the camp for help against a boss. `callSeconds` is the time until the next call. */
  get callPrice(): number {
    return readPrice(ConfigDB.getValue(114) ?? '')[1];
  },
  get callSeconds(): number {
    return ConfigDB.getNumber(115);
  },
};
