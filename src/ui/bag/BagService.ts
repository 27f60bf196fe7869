import type { GameEvent } from '#engine/EventDispatcher';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, facade, getProxySync, on } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { Service } from '#framework/core/Service';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { LayerId } from '#framework/layers/LayerId';
import { showGetRewards } from '#framework/modules/popups';
import type {
  AddGoods_C2S_Msg,
  EntryDTO8,
  EquipRecycle_C2S_Msg,
  EquipRecycle_S2C_Msg,
  GetRoleBagList_C2S_Msg,
  GetRoleBagList_S2C_Msg,
  ItemDTO,
  RoleBag2Delete_C2S_Msg,
  RoleBagDelete_S2C_Msg,
  RoleBagInsert_S2C_Msg,
  RoleBagUpdate_S2C_Msg,
  UseProp_C2S_Msg,
  UseProp_S2C_Msg,
  UsePropBaoXiang_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { removeGainTips } from '#framework/tips/SystemTips';
import { remove, withoutNulls } from '#framework/values/lists';
import { $DD } from '#tables/DD';
import { EquVO } from '#tables/equipment/EquVO';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemVO } from '#tables/items/ItemVO';
import { GodRuneVO } from '#tables/rune/GodRuneVO';
import { upperFeatures } from '#world/upperFeatures';
import { EquipProxy } from '../equip/EquipProxy';
import type { ItemUseMediator } from '../items/ItemUseMediator';
import { showTipBesideGains } from '../popups/showTipBesideGains';
import { BagProxy } from './BagProxy';
import { getBagIsFull } from './getBagIsFull';
import { tellGain } from './tellGain';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.BAG]: BagService;
  }
}

/**
 * Milliseconds for which prizes of a lottery draw stay out of the bag, so that they appear only after the draw's
 * animation.
 */
const DRAW_DELAY_MS = 5000;
/** Milliseconds to wait after a change of the bag, so that several changes in a row are handled together. */
const BATCH_MS = 500;

/** Messages of the bags: keeps their contents up to date, uses and smelts items. */
export class BagService extends Service {
  /** Whether the first equipment in the bag is put on automatically, for a new hero. */
  private wearsFirstGear = false;
  /** New items, by id, that are added to the bag only after the animation of the draw that gave them. */
  private readonly delayedItems = new Map<number, ItemDTO>();
  private readonly heldUpdates = new Map<number, EntryDTO8>();

  override onRegister(): void {
    super.onRegister();
    this.onReply(1050, this.getRoleBagList_S2C);
    this.onReply(1060, this.roleBagInsert_S2C);
    this.onReply(1061, this.roleBagUpdate_S2C);
    this.onReply(1062, this.roleBagDelete_S2C);
    this.onReply(1070, this.equipRecycle_S2C);
    this.onReply(1080, this.useProp_S2C);
    this.onReply(1081, this.usePropBaoXiang_S2C);
    on(Events.LOGIN_COMPLETED, this.loggedIn, this);
  }

  private loggedIn(): void {
    this.wearsFirstGear ||= Core.isNewPlayer;
  }

  // ---- requests to the server

  getRoleBagList_C2S(request: GetRoleBagList_C2S_Msg): void {
    this.send(1050, request);
  }

  equipRecycle_C2S(request: EquipRecycle_C2S_Msg): void {
    this.ask(1070, request);
  }

  /** Uses an item. Returns false while the same request is still unanswered. */
  useProp_C2S(request: UseProp_C2S_Msg): boolean {
    return this.ask(1080, request);
  }

  roleBag2Delete_C2S(request: RoleBag2Delete_C2S_Msg): void {
    this.send(1051, request);
  }

  addGoods_C2S(request: AddGoods_C2S_Msg): void {
    this.send(1099, request);
  }

  // ---- contents of all bags

  private getRoleBagList_S2C({ data }: NetData<GetRoleBagList_S2C_Msg>): void {
    const bag = singleton(BagProxy);
    this.delayedItems.clear();
    this.heldUpdates.clear();
    bag.replaceAll((data.bagDto ?? []).flatMap(({ itemDTO = [] }) => itemDTO));
    dispatch(Events.BAG_CHANGED);
    if (this.wearsFirstGear) getProxySync(ServiceId.EQUIP)?.equipOneKeyReplace_C2S();
    this.wearsFirstGear = false;
    bag.updateRecycleTip();
  }

  // ---- new items

  private roleBagInsert_S2C({ data: { itemDtos = [] } }: NetData<RoleBagInsert_S2C_Msg>): void {
    const held = itemDtos.filter(({ clientType }) => clientType);
    for (const record of held) this.delayedItems.set(record.guid!, record);
    const items = this.insert(itemDtos.filter(({ clientType }) => !clientType));
    if ($DD.VIP[Core.hero!.vipLevel]?.isAutoRecover && getBagIsFull()) {
      singleton(BagProxy).yijianhuishou();
    }
    this.tellInsert(items, BATCH_MS);
    if (held.length > 0) Global.callLater(this.insertHeld, DRAW_DELAY_MS, this);
  }

  /** Keeps new items out of the bag for longer, because the animation of the draw is still running. */
  holdOn(): void {
    if (this.delayedItems.size > 0) Global.callLater(this.insertHeld, DRAW_DELAY_MS, this);
    if (this.heldUpdates.size > 0) Global.callLater(this.updateHeld, DRAW_DELAY_MS, this);
  }

  private insertHeld(): void {
    if (this.delayedItems.size === 0) return;
    const items = this.insert([...this.delayedItems.values()]);
    this.delayedItems.clear();
    this.tellInsert(items);
  }

  private insert(records: readonly ItemDTO[]): ItemVO[] {
    return records.flatMap((record) => {
      this.delayedItems.delete(record.guid!);
      const item = singleton(BagProxy).addItem(record);
      if (!item || !isTakenOff(item)) tellGain(record.itemId!, record.count);
      return item ?? [];
    });
  }

  /**
   * Offers the waiting items again after a change of maps. On maps with fights the popup does not open, and the items
   * keep waiting.
   */
  @d_interest(Events.MAP_ENTERED)
  protected offerWhatWaits(): void {
    singleton(BagProxy).checkHasUseItem();
  }

  /** Removes the messages about loot when the player opens a screen, because they would cover it. */
  @d_interest(Events.MODULE_OPENED)
  protected screenOpened({ data: screen }: GameEvent<number>): void {
    if (facade.mm?.getCfg(screen)?.containerID === LayerId.MODAL_PANELS) removeGainTips();
  }

  private tellInsert(items: readonly ItemVO[], offerAfter = 0): void {
    const bag = singleton(BagProxy);
    dispatch(Events.BAG_CHANGED);
    dispatch(Events.BAG_ITEMS_ADDED);
    Global.callLater(bag.updateRecycleTip, BATCH_MS, bag);
    this.offer(items, offerAfter);
  }

  /**
   * Offers new items to the player after a delay. They join the queue at once, so that items arriving in between do not
   * replace them.
   */
  private offer(items: readonly ItemVO[], after: number): void {
    const bag = singleton(BagProxy);
    bag.noteNew(items);
    if (after > 0) Global.callLater(bag.checkHasUseItem, after, bag);
    else bag.checkHasUseItem();
  }

  // ---- changed counts of items

  private roleBagUpdate_S2C({ data }: NetData<RoleBagUpdate_S2C_Msg>): void {
    const dtos = withoutNulls(data.dtos);
    this.tellUpdate(dtos.flatMap((record) => this.take(record) ?? []));
    if (dtos.some(({ clientType }) => clientType)) {
      Global.callLater(this.updateHeld, DRAW_DELAY_MS, this);
    }
  }

  /** Updates the count of an item, even if the item is not in the bag yet because a draw is still being shown. */
  private take(record: EntryDTO8): ItemVO | undefined {
    const guid = record.guid!;
    const awaited = this.delayedItems.get(guid);
    if (awaited) awaited.count = record.count ?? 0;
    else if (record.clientType) this.heldUpdates.set(guid, record);
    else {
      this.heldUpdates.delete(guid);
      return singleton(BagProxy).updateItem(record);
    }
    return undefined;
  }

  private updateHeld(): void {
    if (this.heldUpdates.size === 0) return;
    const records = [...this.heldUpdates.values()];
    this.heldUpdates.clear();
    this.tellUpdate(records.flatMap((record) => singleton(BagProxy).updateItem(record) ?? []));
  }

  private tellUpdate(grown: readonly ItemVO[]): void {
    dispatch(Events.BAG_CHANGED);
    dispatch(Events.BAG_ITEMS_UPDATED);
    if (grown.length > 0) this.offer(grown, BATCH_MS);
  }

  // ---- removed items

  private roleBagDelete_S2C({ data: { guids = [] } }: NetData<RoleBagDelete_S2C_Msg>): void {
    const bag = singleton(BagProxy);
    for (const guid of guids) {
      this.delayedItems.delete(guid);
      this.heldUpdates.delete(guid);
      bag.removeItem(guid);
      remove(bag.showItemTipsList, guid);
    }
    dispatch(Events.BAG_CHANGED);
    dispatch(Events.BAG_ITEMS_REMOVED);
    Global.callLater(bag.updateRecycleTip, BATCH_MS, bag);
  }

  // ---- smelting and using items

  private equipRecycle_S2C({ data }: NetData<EquipRecycle_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    showGains(data.items);
    dispatch(Events.EQUIPS_SMELTED);
    showTipBesideGains('熔炼成功');
  }

  private useProp_S2C({ data }: NetData<UseProp_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    facade.getMediatorSync<ItemUseMediator>(ScreenId.ITEM_USE)?.used();
  }

  private usePropBaoXiang_S2C({ data }: NetData<UsePropBaoXiang_S2C_Msg>): void {
    showGains(data.itemDTO);
  }
}

/**
 * Returns whether a new item in the bag is a piece that the hero is just taking off. The server adds this piece to the
 * bag before it reports the new one as worn.
 */
function isTakenOff(item: ItemVO): boolean {
  if (item instanceof EquVO) return singleton(EquipProxy).isWorn(item);
  return item instanceof GodRuneVO && upperFeatures.godRuneModel?.isWorn(item) === true;
}

function showGains(records?: readonly ItemDTO[]): void {
  removeGainTips();
  showGetRewards(singleton(GoodsConfigParse).getItemsByItemDTOs(records));
}
