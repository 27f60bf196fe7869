import type { Loader } from '#engine/ui/Loader';
import type { UITextField } from '#engine/ui/UITextField';
import { Core } from '#framework/core/Core';
import { getProxySync, mediatorExec, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { showClientTips } from '#framework/tips/SystemTips';
import { $DD } from '#tables/DD';
import { EquipmentCfg } from '#tables/equipment/EquipmentCfg';
import { EquVO } from '#tables/equipment/EquVO';
import { GemVO } from '#tables/equipment/GemVO';
import { BagType } from '#tables/items/BagType';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemCfg } from '#tables/items/ItemCfg';
import type { ItemVO } from '#tables/items/ItemVO';
import { BoxCondition, UseKind } from '#tables/items/UseKind';
import { PetEquipVO } from '#tables/pet/PetEquipVO';
import { purse } from '#tables/purse';
import { GodRuneVO } from '#tables/rune/GodRuneVO';
import { EquipProxy } from '../equip/EquipProxy';
import { iconOf } from '../items/itemSlots';
import { BagStore } from './BagStore';
import { isWorthless } from './isWorthless';

/** Number of free cells for equipment below which the hero should smelt and cannot enter dungeons. */
export const FEW_CELLS = 20;
/** Lowest rarity of new equipment that a popup suggests to put on. Lower ones drop too often. */
const MIN_OFFER_RARITY = 4;
const MOST_BAGS = 6;

const fullTexts: Partial<Record<number, number>> = {
  [BagType.EQUIPMENT]: 4101,
  [BagType.PROPS]: 4102,
  [BagType.GEMS]: 4103,
  [BagType.RUNES]: 4104,
};
const FULL = 4105;

/** State of the hero's bags: contents, free cells and possible actions. */
export class BagProxy extends BagStore {
  /** Ids of new items that wait to be offered to the player. */
  readonly showItemTipsList: number[] = [];
  /** Whether an item is being offered, or will be in a moment. */
  isOffering = false;
  readonly equipPartNames = [
    '',
    '武器',
    '衣服',
    '护腕',
    '鞋子',
    '头盔',
    '项链',
    '戒指',
    '腰带',
  ] as const;
  /** Types of use for which an item is offered to the player as soon as it arrives. */
  readonly useTypes: readonly number[] = [
    UseKind.BOX,
    UseKind.POTION,
    UseKind.POUCH,
    UseKind.SCROLL,
    UseKind.CHOSEN,
  ];

  /** Equipment in the bag, without the pieces that the hero wears. */
  get gear(): EquVO[] {
    return this.getItemListByType(BagType.EQUIPMENT).filter((item) => item instanceof EquVO);
  }

  // ---- items for a slot on the hero or the pet

  getRuneVosByPart(part: number, withMaterials = false): ItemVO[] {
    return this.getItemListByType(BagType.RUNES).filter((item) =>
      item instanceof GodRuneVO
        ? item.eqpart === part
        : withMaterials && item.cfg.type === UseKind.RUNE_MATERIAL,
    );
  }

  getGemByPart(part: number): GemVO[] {
    return this.itemList
      .filter((item) => item instanceof GemVO)
      .filter(({ eqpart }) => eqpart === part);
  }

  getPetEquipByPart(part: number): PetEquipVO[] {
    return this.itemList
      .filter((item) => item instanceof PetEquipVO)
      .filter(({ eqpart }) => eqpart === part);
  }

  /**
   * Returns god equipment from the bag that fits a slot on the hero and is above the given level: the first such piece,
   * or the one with the highest level.
   */
  getGodEquipByPart(part: number, level = 0, first = true): EquVO | undefined {
    const better = this.getItemListByType(BagType.GOD_EQUIPMENT)
      .filter((item) => item instanceof EquVO)
      .filter((piece) => piece.eqpart === part && piece.cfg.level > level);
    if (first) return better[0];
    return better.reduce<EquVO | undefined>(
      (best, piece) => (best && best.cfg.level >= piece.cfg.level ? best : piece),
      undefined,
    );
  }

  getEquipPartName(part: number): string | undefined {
    return this.equipPartNames[part];
  }

  /** Shows a needed item with its picture and a text such as "3/5": the owned and the needed number. */
  updateItemCost(id: string | number, needed: number, label: UITextField, icon: Loader): void {
    const cfg = singleton(GoodsConfigParse).getDaojuConfigByID(id);
    if (!cfg) return;
    icon.url = iconOf(cfg);
    label.text = `${purse.count(id)}/${needed}`;
  }

  // ---- free cells

  /** Returns the number of free cells. It is negative when the server has given more items than fit. */
  getBagCountByType(bagType: number): number {
    return ($DD.Backpack[bagType]?.defaultNum ?? 0) - this.getItemListByType(bagType).length;
  }

  checkBagIsRest(bagType: number, cells: number): boolean {
    return this.getBagCountByType(bagType) >= cells;
  }

  getBagIsFull(bagType: number): boolean {
    return !this.checkBagIsRest(bagType, 1);
  }

  checkBagIsFullByType(bagType: number, showTip = false, cells = 1): boolean {
    const isFull = !this.checkBagIsRest(bagType, cells);
    if (isFull && showTip) showClientTips(fullTexts[bagType] ?? FULL);
    return isFull;
  }

  checkBagIsFullById(id: string | number, showTip = false): boolean {
    const cfg = singleton(GoodsConfigParse).getDaojuConfigByID(id);
    return this.checkBagIsFullByType(cfg?.itemType ?? 0, showTip);
  }

  // ---- smelting

  /**
   * Returns the ids of all equipment in the bag that the hero does not need; undefined if there is no equipment in the
   * bag.
   */
  getRecoveryEquipList(): number[] | undefined {
    const { gear } = this;
    return gear.length > 0 ? gear.filter(isWorthless()).map(({ guid }) => guid!) : undefined;
  }

  /** Smelts all equipment in the bag that the hero does not need. */
  yijianhuishou(): void {
    const guidList = this.getRecoveryEquipList();
    if (guidList?.length) getProxySync(ServiceId.BAG)?.equipRecycle_C2S({ guidList });
  }

  /** Shows or hides the main screen's hint that the bag contains equipment to smelt. */
  updateRecycleTip(): void {
    const isTime = !this.checkBagIsRest(BagType.EQUIPMENT, FEW_CELLS);
    mediatorExec(ScreenId.CENTER, false, 'showYijianRonglian', false, isTime);
  }

  // ---- offers to use new items

  isCanUse(kind: number): boolean {
    return this.useTypes.includes(kind);
  }

  /** Adds new items to those that will be offered to the player. */
  noteNew(items: readonly ItemVO[]): void {
    const offered = items.filter((item) => this.isWorthOffering(item));
    this.showItemTipsList.push(...offered.map(({ guid }) => guid!));
  }

  /** Offers new items to the player, and those that are still waiting to be offered. */
  checkHasUseItem(items: readonly ItemVO[] = []): void {
    const queue = this.showItemTipsList;
    this.noteNew(items);
    const waiting = new Set(queue.filter((guid) => this.isStillOffered(guid)));
    queue.splice(0, queue.length, ...waiting);
    if (queue.length > 0) toggle(ScreenId.ITEM_USE_TIP, 1);
  }

  private isWorthOffering(item: ItemVO): boolean {
    if (!(item instanceof EquVO)) return this.isCanUse(item.cfg.type);
    return item.cfg instanceof EquipmentCfg && item.rareLevel >= MIN_OFFER_RARITY;
  }

  private isStillOffered(guid: number): boolean {
    const item = this.allItems.get(guid);
    if (item instanceof EquVO) return singleton(EquipProxy).isShowZdlUp(item);
    return item !== undefined;
  }

  // ---- red dots

  /** Returns whether a box can be opened. */
  checkItemSteak(guid: number): boolean {
    const cfg = this.allItems.get(guid)?.cfg;
    if (cfg?.type === UseKind.BOX) return true;
    return cfg?.type === UseKind.LOCKED_BOX && this.meetsCondition(cfg);
  }

  private meetsCondition({ conditionType, condition: [first, count] }: ItemCfg): boolean {
    const { vipLevel, level, diamond } = Core.hero!;
    switch (conditionType) {
      case BoxCondition.ITEM:
        return this.getItemCount(first) >= count;
      case BoxCondition.VIP_LEVEL:
        return vipLevel >= first;
      case BoxCondition.LEVEL:
        return level >= first;
      case BoxCondition.DIAMONDS:
        return diamond >= first;
      default:
        return false;
    }
  }

  checkBagTypeSteak(bagType: number): boolean {
    if (bagType === BagType.EQUIPMENT && !this.checkBagIsRest(bagType, FEW_CELLS)) return true;
    return this.getItemListByType(bagType).some(({ guid }) => this.checkItemSteak(guid!));
  }

  /** Returns whether the bag is nearly full and contains equipment that the hero does not need. */
  getEquipRecoverySteak(): boolean {
    if (this.checkBagIsRest(BagType.EQUIPMENT, FEW_CELLS)) return false;
    return (this.getRecoveryEquipList() ?? []).length > 0;
  }

  checkBagSteak(): boolean {
    for (let bagType = 1; bagType <= MOST_BAGS; bagType++) {
      if (this.checkBagTypeSteak(bagType)) return true;
    }
    return false;
  }
}

purse.goods = (id) => singleton(BagProxy).getItemCountByItemID(id);
