import { int, text } from '../columns';
import { record } from '../record';

export class DonateCfg extends record({
  id: int,
  price: text,
  fame: int,
  contribution: int,
  limit: int,
}) {
  private static readonly DIAMONDS = 2;
  /** Prices of a diamond donation, each with the donation from which it holds. */
  priceArr: string[][] = [];

  override decode(row: readonly unknown[]): void {
    super.decode(row);
    if (this.id === DonateCfg.DIAMONDS) {
      this.priceArr = this.price.split('|').map((step) => step.split(':'));
    }
  }
}
