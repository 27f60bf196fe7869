import { readPrice } from '../items/readPrice';
import { ConfigDB } from '../texts/ConfigDB';

/** What it costs to call the camp to its war, and how long it takes until that can be done again. */
export const warSettings = {
  get callPrice(): number {
    return readPrice(ConfigDB.getValue(112) ?? '')[1];
  },
  get callSeconds(): number {
    return ConfigDB.getNumber(113);
  },
};
