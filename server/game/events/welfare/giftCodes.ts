import { DAY } from '#server/rules/Clock';
import type { ItemCount } from '#tables/columns';
import { Chest, Gift } from '#tables/items/gifts';

interface GiftCode {
  goods: readonly ItemCount[];
  /** Time after the server's opening for which the code is valid. */
  lasts: number;
}

/** Codes that the operator distributes. Each player can use each of them once. */
export const giftCodes: Readonly<Partial<Record<string, GiftCode>>> = {
  XIANLU666: {
    lasts: 365 * DAY,
    goods: [
      [Gift.COMPASS, 5],
      [Chest.GOLD, 1],
    ],
  },
  YUNQI888: {
    lasts: 365 * DAY,
    goods: [
      [Gift.LOT, 1],
      [Gift.SCROLL, 2],
    ],
  },
  KAIFU2020: { lasts: 0, goods: [[Chest.BRONZE, 1]] },
};
