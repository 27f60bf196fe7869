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
import { isViewCovered } from '../turns';
import { upperFeatures } from '../upperFeatures';
import { DropItem } from './DropItem';
import { toHeroBody } from './toHeroBody';

/** The player shall see what has dropped before it flies to the hero. */
const REST_MS = 1000;
const BAG_FULL = 4105;
const FEW_SLOTS = 20;
/** Money and experience; everything else tells of itself when it reaches the bag. */
const LAST_CURRENCY = 3;

/** What lies on the ground for the hero. The server gives it when the client asks for it. */
export class DropItemHelper {
  /** Also takes what has only just dropped. */
  isForcePickup = false;
  private readonly dropList = new Map<number, DropItem>();
  /** What the hero is picking up: the answer is on its way. */
  private readonly takingDropGuids = new Set<number>();
  /** Gained by picking up and not yet told, by item. */
  private readonly monsterAllDropItem = new Map<string, number>();

  addDropItem(goods: GoodsDTO): void {
    if (goods.ownerId !== Core.hero?.id) return;
    this.removeDropItem(goods.guid);
    const drop = DropItem.get(goods, Global.now + REST_MS);
    this.dropList.set(goods.guid, drop);
    // The hero could not get to a drop inside a rock.
    if (Core.currentMap!.getWalk(goods.x, goods.y) === 0) this.tryPickupItems([goods.guid]);
    else drop.show();
  }

  /** The server has taken a drop away. */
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

  get isPickingUp(): boolean {
    return this.takingDropGuids.size > 0;
  }

  // ---- choice

  /** Whether there is something that the hero could pick up and carry. */
  hasItem(): boolean {
    const drops = this.getPickable();
    if (drops.length === 0) return false;
    if (drops.some((drop) => getRoom(bagOf(drop)) > 0)) return true;
    dispatch(Events.PICKUP_STOPPED);
    return false;
  }

  /** What the hero can carry of all that it could pick up. */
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
    if (isSmelting && getRoom(BagType.EQUIPMENT) < FEW_SLOTS)
      upperFeatures.bagProxy?.yijianhuishou();
    for (const guid of guids) this.takingDropGuids.add(guid);
    getProxySync(ServiceId.MAP)?.pickUpDropGoods_C2S(guids);
  }

  /** Nothing may stay behind when the hero goes. */
  tryPickupAll(): void {
    const guids = [...this.dropList.keys()];
    this.removeAll();
    this.tryPickupItems(guids);
  }

  /** What the server does not grant is lost. */
  pickedUp({ code, guids }: PickUpDropGoods_S2C_Msg): void {
    if (code?.ok) for (const guid of guids ?? []) this.fly(guid);
    for (const guid of this.takingDropGuids) this.removeDropItem(guid);
  }

  private fly(guid: number): void {
    const drop = this.dropList.get(guid);
    if (drop?.icon) toHeroBody(drop.icon);
    this.removeDropItem(guid);
  }

  // ---- what it has brought

  pushAllDropItem(itemId: string, count: number): void {
    const cfg = singleton(GoodsConfigParse).getDaojuConfigByID(itemId);
    if (!cfg || cfg.type < 1 || cfg.type > LAST_CURRENCY) return;
    const { monsterAllDropItem: gains } = this;
    gains.set(itemId, (gains.get(itemId) ?? 0) + count);
  }

  /** On another map it would seem to come from there. */
  forgetGains(): void {
    this.monsterAllDropItem.clear();
  }

  /** Tells the sum of each item. Who has something else before him hears of it later, if the hero is still there. */
  showMonsterAllDropItem(): void {
    if (isViewCovered()) return;
    const { monsterAllDropItem: gains } = this;
    for (const [itemId, count] of gains) showItemTips({ itemId, count });
    this.forgetGains();
  }
}

const bagOf = ({ cfg }: DropItem): number => cfg?.itemType ?? 0;

/** Until there is a bag, everything fits into it. */
const getRoom = (bag: number | string): number =>
  upperFeatures.bagProxy?.getBagCountByType(Number(bag)) ?? Number.POSITIVE_INFINITY;
