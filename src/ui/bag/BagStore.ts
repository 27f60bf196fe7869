import { singleton } from '#framework/core/singleton';
import type { EntryDTO8, ItemDTO } from '#framework/net/messages.generated';
import { copyto } from '#framework/values/objects';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemVO } from '#tables/items/ItemVO';
import { tellGain } from './tellGain';

/** The entries of the hero's bags, as the server has told them. Nothing else changes them. */
export class BagStore {
  /** By guid, in the order of their arrival. */
  readonly allItems = new Map<number, ItemVO>();

  getAllItems(): ReadonlyMap<number, ItemVO> {
    return this.allItems;
  }

  get itemList(): ItemVO[] {
    return [...this.allItems.values()];
  }

  /** Gives the new entry; nothing for one that is there already, or whose item nobody knows. */
  addItem(record: ItemDTO): ItemVO | undefined {
    const guid = record.guid!;
    if (this.allItems.has(guid)) return undefined;
    const item = singleton(GoodsConfigParse).getItemVOByItemDTO(record);
    if (item) this.allItems.set(guid, item);
    return item;
  }

  /** Puts another object into the place of the entry with its guid; nothing when there is none. */
  replaceItem(item: ItemVO): void {
    if (this.allItems.has(item.guid!)) this.allItems.set(item.guid!, item);
  }

  removeItem(guid: number): void {
    this.allItems.delete(guid);
  }

  /** Gives the item when there is more of it now. */
  updateItem({ guid, count = 0 }: EntryDTO8): ItemVO | undefined {
    const item = this.allItems.get(guid!);
    if (!item) return undefined;
    const gain = count - item.count!;
    item.count = count;
    if (gain <= 0) return undefined;
    tellGain(item.cfg.id, gain);
    return item;
  }

  /** What stays keeps its object: screens may hold it. */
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

  // ---- queries

  getItemListByType(bagType: number): ItemVO[] {
    return this.itemList.filter(({ cfg }) => cfg.itemType === bagType);
  }

  getItemVOsByItemID(id: string | number): ItemVO[] {
    return this.itemList.filter(({ cfg }) => cfg.id === String(id));
  }

  getItemCountByItemID(id: string | number): number {
    return this.sum(id);
  }

  /** Of props only. */
  getItemCount(id: string | number): number {
    return this.sum(id, 1);
  }

  /** Costs ask for counts again and again, so this makes no lists. */
  private sum(id: string | number, bagType?: number): number {
    const wanted = String(id);
    let sum = 0;
    for (const { cfg, count = 0 } of this.allItems.values()) {
      if (cfg.id === wanted && (bagType ?? cfg.itemType) === cfg.itemType) sum += count;
    }
    return sum;
  }
}
