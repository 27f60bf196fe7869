import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { purse } from '#tables/purse';
import { CItemParser } from './CItemParser';

/** Condition of a title: the bag contains enough pieces of an item. */
export class CTitleItemParser extends CItemParser {
  @d_interest(Events.BAG_CHANGED)
  update(): void {
    for (const check of this.model.check.itemsOf(this.type)) {
      const [item] = [this.model.task[check.id]!.value].flat();
      check.update(purse.count(item));
    }
  }
}
