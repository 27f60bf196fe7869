import { singleton } from '#framework/core/singleton';
import type { EntryDTO4 } from '#framework/net/messages.generated';
import type { FundCfg } from '#tables/shop/FundCfg';
import { GrowFundDB } from '#tables/shop/GrowFundDB';

/** Progress of the player's funds. The table rows store which rewards are claimed. */
export class GrowFundModel {
  /**
   * Funds in the order of their ids, which start at 1. `state` is 0 until the fund is bought; `value` is the progress.
   */
  typeData: EntryDTO4[] = [];

  /** Returns the state of the fund that pays a reward. */
  fundOf({ type }: FundCfg): EntryDTO4 | undefined {
    return this.typeData[type - 1];
  }

  rowsOf({ key = 0 }: EntryDTO4): FundCfg[] {
    return singleton(GrowFundDB).dic[key] ?? [];
  }

  isDue(row: FundCfg): boolean {
    const { state = 0, value = 0 } = this.fundOf(row) ?? {};
    return state !== 0 && row.state === 0 && row.showitems <= value;
  }

  updateTypeSteak(fund: EntryDTO4): boolean {
    return this.rowsOf(fund).some((row) => this.isDue(row));
  }

  updateSteak(): boolean {
    return this.typeData.some((fund) => this.updateTypeSteak(fund));
  }

  isAllComplete(): boolean {
    return this.typeData.every((fund) => this.rowsOf(fund).every(({ state }) => state === 1));
  }
}
