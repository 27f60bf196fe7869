import { DAY } from '#server/rules/Clock';
import type { ItemCount } from '#tables/columns';

interface GiftCode {
  goods: readonly ItemCount[];
  /** How long after the server's opening it still counts. */
  lasts: number;
}

/** What the operator hands out elsewhere. Each player may use each of them once. */
export const giftCodes: Readonly<Partial<Record<string, GiftCode>>> = {
  XIANLU666: {
    lasts: 365 * DAY,
    goods: [
      ['10007', 5],
      ['10009', 1],
    ],
  },
  YUNQI888: {
    lasts: 365 * DAY,
    goods: [
      ['10033', 1],
      ['10013', 2],
    ],
  },
  KAIFU2020: { lasts: 0, goods: [['10003', 1]] },
};
