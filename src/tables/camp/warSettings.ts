import { readPrice } from '../items/readPrice';
import { ConfigDB } from '../texts/ConfigDB';

/** Price of calling the members of a camp to its war, and the time until the next call. */
export const warSettings = {
  get callPrice(): number {
    return readPrice(ConfigDB.getValue(112) ?? '')[1];
  },
  get callSeconds(): number {
    return ConfigDB.getNumber(113);
  },
};
