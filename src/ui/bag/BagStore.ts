import { singleton } from '#framework/core/singleton';
import type { EntryDTO8, ItemDTO } from '#framework/net/messages.generated';
import { copyto } from '#framework/values/objects';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemVO } from '#tables/items/ItemVO';
import { tellGain } from './tellGain';

/** Contents of the hero's bags. Only messages of the server change them. */
export class BagStore {
  /** Items by id, in the order of their arrival. */
  readonly allItems = new Map<number, ItemVO>();

  getAllItems(): ReadonlyMap<number, ItemVO> {
    return this.allItems;
  }

  get itemList(): ItemVO[] {
    return [...this.allItems.values()];
  }

  /** Adds an item to the bag and returns it; undefined if the bag contains it already or if the item tables don't. */
  addItem(record: ItemDTO): ItemVO | undefined {
    const guid = record.guid!;
    if (this.allItems.has(guid)) return undefined;
    const item = singleton(GoodsConfigParse).getItemVOByItemDTO(record);
    if (item) this.allItems.set(guid, item);
    return item;
  }

  /** Replaces the item with the same id, if there is one. */
  replaceItem(item: ItemVO): void {
    if (this.allItems.has(item.guid!)) this.allItems.set(item.guid!, item);
  }

  removeItem(guid: number): void {
    this.allItems.delete(guid);
  }

  /** Updates the count of an item. Returns the item if the count has grown. */
  updateItem({ guid, count = 0 }: EntryDTO8): ItemVO | undefined {
    const item = this.allItems.get(guid!);
    if (!item) return undefined;
    const gain = count - item.count!;
    item.count = count;
    if (gain <= 0) return undefined;
    tellGain(item.cfg.id, gain);
    return item;
  }

  /** Replaces the contents. Items that remain keep their object, because screens may refer to it. */
  replaceAll(records: readonly ItemDTO[]): void {
    const known = new Map(this.allItems);
    this.allItems.clear();
    for (const record of records) {
      const item = known.get(record.guid!);
      if (!item) this.addItem(record);
      else {
        copyto(record, item);
        this.allItems.set(record.guid!, item);
      }
    }
  }

  // ---- searching the bags

  getItemListByType(bagType: number): ItemVO[] {
    return this.itemList.filter(({ cfg }) => cfg.itemType === bagType);
  }

  getItemVOsByItemID(id: string | number): ItemVO[] {
    return this.itemList.filter(({ cfg }) => cfg.id === String(id));
  }

  getItemCountByItemID(id: string | number): number {
    return this.sum(id);
  }

  /**
   * Returns how many pieces of an item are in the bag of ordinary items. The bags for equipment, runes and gems don't
   * count.
   */
  getItemCount(id: string | number): number {
    return this.sum(id, 1);
  }

  /** Adds up the number of pieces of an item. Creates no lists, because this runs for every price that is checked. */
  private sum(id: string | number, bagType?: number): number {
    const wanted = String(id);
    let sum = 0;
    for (const { cfg, count = 0 } of this.allItems.values()) {
      if (cfg.id === wanted && (bagType ?? cfg.itemType) === cfg.itemType) sum += count;
    }
    return sum;
  }
}
