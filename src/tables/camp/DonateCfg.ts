import { type ItemCount, int, text } from '../columns';
import { Currency } from '../items/Currency';
import { record } from '../record';

export const DonationKind = { COINS: 1, DIAMONDS: 2 } as const;

export class DonateCfg extends record({
  id: int,
  price: text,
  fame: int,
  contribution: int,
  limit: int,
}) {
  /** Prices of diamond donations. Each applies from a certain donation of the day on. */
  priceArr: string[][] = [];

  override decode(row: readonly unknown[]): void {
    super.decode(row);
    if (this.id === DonationKind.DIAMONDS) {
      this.priceArr = this.price.split('|').map((step) => step.split(':'));
    }
  }

  /** Returns the price of a donation by its number on that day. */
  getPrice(donation: number): ItemCount {
    if (this.id === DonationKind.COINS) return [Currency.COIN, Number(this.price)];
    const step = this.priceArr.findLast(([, from]) => Number(from) <= donation);
    return [Currency.DIAMOND, Number(step?.[0] ?? 0)];
  }
}
