import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, facade, getProxySync, on } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { Service } from '#framework/core/Service';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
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
import { removeGainTips, showClientTips } from '#framework/tips/SystemTips';
import { remove, withoutNulls } from '#framework/values/lists';
import { $DD } from '#tables/DD';
import { EquVO } from '#tables/equipment/EquVO';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemVO } from '#tables/items/ItemVO';
import { GodRuneVO } from '#tables/rune/GodRuneVO';
import { upperFeatures } from '#world/upperFeatures';
import { EquipProxy } from '../equip/EquipProxy';
import type { ItemUseMediator } from '../items/ItemUseMediator';
import { BagProxy } from './BagProxy';
import { getBagIsFull } from './getBagIsFull';
import { tellGain } from './tellGain';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.BAG]: BagService;
  }
}

/** What a draw has brought shows only when the draw has been shown. */
const HOLD_MS = 5000;
/** Several pushes often follow one another. */
const SETTLE_MS = 500;

/** Keeps the bag as the server has it, and uses and smelts what is in it. */
export class BagService extends Service {
  /** A new hero stands there with bare hands, and its first gear in the bag. */
  private wearsFirstGear = false;
  /** What is held back, by guid. */
  private readonly heldInserts = new Map<number, ItemDTO>();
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

  // ---- requests

  getRoleBagList_C2S(request: GetRoleBagList_C2S_Msg): void {
    this.send(1050, request);
  }

  equipRecycle_C2S(request: EquipRecycle_C2S_Msg): void {
    this.ask(1070, request);
  }

  /** False while the server has not answered the last one. */
  useProp_C2S(request: UseProp_C2S_Msg): boolean {
    return this.ask(1080, request);
  }

  roleBag2Delete_C2S(request: RoleBag2Delete_C2S_Msg): void {
    this.send(1051, request);
  }

  addGoods_C2S(request: AddGoods_C2S_Msg): void {
    this.send(1099, request);
  }

  // ---- the whole bag

  private getRoleBagList_S2C({ data }: NetData<GetRoleBagList_S2C_Msg>): void {
    const bag = singleton(BagProxy);
    this.heldInserts.clear();
    this.heldUpdates.clear();
    bag.replaceAll((data.bagDto ?? []).flatMap(({ itemDTO = [] }) => itemDTO));
    dispatch(Events.BAG_CHANGED);
    if (this.wearsFirstGear) getProxySync(ServiceId.EQUIP)?.equipOneKeyReplace_C2S();
    this.wearsFirstGear = false;
    bag.updateRecycleTip();
  }

  // ---- new entries

  private roleBagInsert_S2C({ data: { itemDtos = [] } }: NetData<RoleBagInsert_S2C_Msg>): void {
    const held = itemDtos.filter(({ clientType }) => clientType);
    for (const record of held) this.heldInserts.set(record.guid!, record);
    const items = this.insert(itemDtos.filter(({ clientType }) => !clientType));
    if ($DD.VIP[Core.hero!.vipLevel]?.isAutoRecover && getBagIsFull()) {
      singleton(BagProxy).yijianhuishou();
    }
    this.tellInsert(items, SETTLE_MS);
    if (held.length > 0) Global.callLater(this.insertHeld, HOLD_MS, this);
  }

  /** The show that reveals what is held back takes longer than most. */
  holdOn(): void {
    if (this.heldInserts.size > 0) Global.callLater(this.insertHeld, HOLD_MS, this);
    if (this.heldUpdates.size > 0) Global.callLater(this.updateHeld, HOLD_MS, this);
  }

  private insertHeld(): void {
    if (this.heldInserts.size === 0) return;
    const items = this.insert([...this.heldInserts.values()]);
    this.heldInserts.clear();
    this.tellInsert(items);
  }

  private insert(records: readonly ItemDTO[]): ItemVO[] {
    return records.flatMap((record) => {
      this.heldInserts.delete(record.guid!);
      const item = singleton(BagProxy).addItem(record);
      if (!item || !isTakenOff(item)) tellGain(record.itemId!, record.count);
      return item ?? [];
    });
  }

  /** In fights nothing is offered. */
  @d_interest(Events.MAP_ENTERED)
  protected offerWhatWaits(): void {
    singleton(BagProxy).checkHasUseItem();
  }

  private tellInsert(items: readonly ItemVO[], offerAfter = 0): void {
    const bag = singleton(BagProxy);
    dispatch(Events.BAG_CHANGED);
    dispatch(Events.BAG_ITEMS_ADDED);
    Global.callLater(bag.updateRecycleTip, SETTLE_MS, bag);
    this.offer(items, offerAfter);
  }

  /** Noted at once: what comes in between puts the question off, and must not take its place. */
  private offer(items: readonly ItemVO[], after: number): void {
    const bag = singleton(BagProxy);
    bag.noteNew(items);
    if (after > 0) Global.callLater(bag.checkHasUseItem, after, bag);
    else bag.checkHasUseItem();
  }

  // ---- new counts

  private roleBagUpdate_S2C({ data }: NetData<RoleBagUpdate_S2C_Msg>): void {
    const dtos = withoutNulls(data.dtos);
    this.tellUpdate(dtos.flatMap((record) => this.take(record) ?? []));
    if (dtos.some(({ clientType }) => clientType)) {
      Global.callLater(this.updateHeld, HOLD_MS, this);
    }
  }

  /** The newest word about an entry counts, whatever else is held back. */
  private take(record: EntryDTO8): ItemVO | undefined {
    const guid = record.guid!;
    const awaited = this.heldInserts.get(guid);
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
    if (grown.length > 0) this.offer(grown, SETTLE_MS);
  }

  // ---- what has gone

  private roleBagDelete_S2C({ data: { guids = [] } }: NetData<RoleBagDelete_S2C_Msg>): void {
    const bag = singleton(BagProxy);
    for (const guid of guids) {
      this.heldInserts.delete(guid);
      this.heldUpdates.delete(guid);
      bag.removeItem(guid);
      remove(bag.showItemTipsList, guid);
    }
    dispatch(Events.BAG_CHANGED);
    dispatch(Events.BAG_ITEMS_REMOVED);
    Global.callLater(bag.updateRecycleTip, SETTLE_MS, bag);
  }

  // ---- smelting and use

  private equipRecycle_S2C({ data }: NetData<EquipRecycle_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    showGains(data.items);
    dispatch(Events.EQUIPS_SMELTED);
    showClientTips('熔炼成功');
  }

  private useProp_S2C({ data }: NetData<UseProp_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    facade.getMediatorSync<ItemUseMediator>(ScreenId.ITEM_USE)?.used();
  }

  private usePropBaoXiang_S2C({ data }: NetData<UsePropBaoXiang_S2C_Msg>): void {
    showGains(data.itemDTO);
  }
}

/** What the hero has worn until now has been its own before. The bag gets it back before the new piece is on. */
function isTakenOff(item: ItemVO): boolean {
  if (item instanceof EquVO) return singleton(EquipProxy).isWorn(item);
  return item instanceof GodRuneVO && upperFeatures.godRuneModel?.isWorn(item) === true;
}

function showGains(records?: readonly ItemDTO[]): void {
  removeGainTips();
  showGetRewards(singleton(GoodsConfigParse).getItemsByItemDTOs(records));
}
