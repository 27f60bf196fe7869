import { int, items, nums, raw, text } from '../columns';
import type { ItemVO } from '../items/ItemVO';
import { record } from '../record';

export class FourteenLoginCfg extends record({
  id: int,
  cont: raw,
  reward: items,
  type: int,
  uri: text,
  pos: nums,
}) {
  day = 0;
  /** The day's reward as items, which `FourteenLoginDB` creates */
  items: (ItemVO | undefined)[] = [];

  override decode(row: readonly unknown[]): void {
    super.decode(row);
    this.day = this.id - 1;
  }
}
