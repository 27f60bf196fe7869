import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { GoodsDTO, PickUpDropGoods_S2C_Msg } from '#framework/net/messages.generated';
import { showFieldTips } from '#framework/tips/SystemTips';
import { $DD } from '#tables/DD';
import { groupBy } from '#tables/grouping';
import { BagType } from '#tables/items/BagType';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { showItemTips } from '#tables/items/showItemTips';
import { isViewCovered } from '../overlayQueue';
import { upperFeatures } from '../upperFeatures';
import { DropItem } from './DropItem';
import { toHeroBody } from './toHeroBody';

/** Time that an item stays on the ground, so that the player sees it before the hero picks it up */
const PICKUP_DELAY_MS = 1000;
/** Time after the server's reply in which the items reach the bag */
const DELIVERY_MS = 200;
const BAG_FULL = 4105;
const MIN_FREE_SLOTS = 20;
/** Highest item type that counts as money or experience. Other items are announced when they reach the bag. */
const LAST_CURRENCY = 3;

/** The hero's items on the ground. The client requests them, and the server puts them into the bag. */
export class DropItemHelper {
  /** Whether the hero also picks up items that have only just dropped */
  isForcePickup = false;
  private readonly dropList = new Map<number, DropItem>();
  /** Guids of items that have been requested from the server */
  private readonly takingDropGuids = new Set<number>();
  /** Ids of the items that the hero is picking up */
  private readonly lootIds = new Set<string>();
  private lastPickup = Number.NEGATIVE_INFINITY;
  /** Amounts that the hero has picked up but the player has not been shown yet, by item id */
  private readonly monsterAllDropItem = new Map<string, number>();

  addDropItem(goods: GoodsDTO): void {
    if (goods.ownerId !== Core.hero?.id) return;
    this.removeDropItem(goods.guid);
    const drop = DropItem.get(goods, Global.now + PICKUP_DELAY_MS);
    this.dropList.set(goods.guid, drop);
    // The hero can't walk to an item inside a rock, so such an item is picked up at once.
    if (Core.currentMap!.getWalk(goods.x, goods.y) === 0) this.tryPickupItems([goods.guid]);
    else drop.show();
  }

  /** Removes an item that the server has removed, unless the hero is picking it up. */
  dropLeft(guid: number): void {
    if (!this.takingDropGuids.has(guid)) this.removeDropItem(guid);
  }

  removeDropItem(guid: number): boolean {
    const drop = this.dropList.get(guid);
    this.dropList.delete(guid);
    this.takingDropGuids.delete(guid);
    drop?.recycle();
    return drop !== undefined;
  }

  removeAll(): void {
    for (const guid of [...this.dropList.keys()]) this.removeDropItem(guid);
  }

  /** Returns whether an item that reaches the bag now is loot. */
  isLoot(itemId: string): boolean {
    return this.isPickingUp && this.lootIds.has(itemId);
  }

  private get isPickingUp(): boolean {
    return this.takingDropGuids.size > 0 || Global.now < this.lastPickup + DELIVERY_MS;
  }

  // ---- items that the hero can pick up

  /** Returns whether the hero could pick up and carry any item. */
  hasItem(): boolean {
    const drops = this.getPickable();
    if (drops.length === 0) return false;
    if (drops.some((drop) => getRoom(bagOf(drop)) > 0)) return true;
    dispatch(Events.PICKUP_STOPPED);
    return false;
  }

  /** Returns the items that the hero can pick up, as far as they fit into its bags. */
  getItemBySort(): DropItem[] {
    const bags = Object.entries(groupBy(this.getPickable(), bagOf));
    if (bags.some(([bag]) => getRoom(bag) <= 0)) showFieldTips(BAG_FULL);
    return bags.flatMap(([bag, drops]) => drops!.slice(0, Math.max(0, getRoom(bag))));
  }

  private getPickable(): DropItem[] {
    return [...this.dropList.values()].filter(
      ({ goods, isShown, pickupTime }) =>
        isShown &&
        !this.takingDropGuids.has(goods.guid) &&
        (this.isForcePickup || pickupTime <= Global.now),
    );
  }

  // ---- picking up

  tryPickupItems(guids: number[]): void {
    if (guids.length === 0) return;
    const isSmelting = $DD.VIP[Core.hero!.vipLevel]?.isAutoRecover;
    if (isSmelting && getRoom(BagType.EQUIPMENT) < MIN_FREE_SLOTS)
      upperFeatures.bagProxy?.yijianhuishou();
    if (!this.isPickingUp) this.lootIds.clear();
    for (const guid of guids) {
      this.takingDropGuids.add(guid);
      const drop = this.dropList.get(guid);
      if (drop) this.lootIds.add(drop.goods.templateId);
    }
    getProxySync(ServiceId.MAP)?.pickUpDropGoods_C2S(guids);
  }

  /** Picks up all items before the hero leaves the map. */
  tryPickupAll(): void {
    this.tryPickupItems([...this.dropList.keys()]);
    for (const drop of this.dropList.values()) drop.recycle();
    this.dropList.clear();
  }

  /** Lets the items that the server has granted fly to the hero, and removes all requested ones from the ground. */
  pickedUp({ code, guids }: PickUpDropGoods_S2C_Msg): void {
    this.lastPickup = Global.now;
    if (code?.ok) for (const guid of guids ?? []) this.fly(guid);
    for (const guid of this.takingDropGuids) this.removeDropItem(guid);
  }

  private fly(guid: number): void {
    const drop = this.dropList.get(guid);
    if (drop?.icon) toHeroBody(drop.icon);
    this.removeDropItem(guid);
  }

  // ---- summary of picked-up money and experience

  pushAllDropItem(itemId: string, count: number): void {
    const cfg = singleton(GoodsConfigParse).getDaojuConfigByID(itemId);
    if (!cfg || cfg.type < 1 || cfg.type > LAST_CURRENCY) return;
    const { monsterAllDropItem: gains } = this;
    gains.set(itemId, (gains.get(itemId) ?? 0) + count);
  }

  /**
   * Forgets the picked-up amounts that the player has not been shown yet. On another map, they would seem to come from
   * there.
   */
  forgetGains(): void {
    this.monsterAllDropItem.clear();
  }

  /** Shows how much money and experience the hero has picked up. If a screen covers the view, a later call shows it. */
  showMonsterAllDropItem(): void {
    if (isViewCovered()) return;
    const { monsterAllDropItem: gains } = this;
    for (const [itemId, count] of gains) showItemTips({ itemId, count });
    this.forgetGains();
  }
}

const bagOf = ({ cfg }: DropItem): number => cfg?.itemType ?? 0;

/** Returns the number of free slots in a bag. Until the bag exists, there is no limit. */
const getRoom = (bag: number | string): number =>
  upperFeatures.bagProxy?.getBagCountByType(Number(bag)) ?? Number.POSITIVE_INFINITY;
