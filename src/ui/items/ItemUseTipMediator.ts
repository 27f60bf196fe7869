import { Global } from '#framework/clock/Global';
import { timerUtil } from '#framework/clock/timerUtil';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { EquVO } from '#tables/equipment/EquVO';
import type { ItemVO } from '#tables/items/ItemVO';
import { UseKind } from '#tables/items/UseKind';
import { MapType } from '#tables/map/MapType';
import { isPageOpen } from '#world/overlayQueue';
import { BagProxy } from '../bag/BagProxy';
import type { BagService } from '../bag/BagService';
import { EquipProxy } from '../equip/EquipProxy';
import type { EquipService } from '../equip/EquipService';
import { updateItemSlot } from './itemSlots';

const SECOND = 1000;
/** Seconds until an item is used automatically. */
const AUTO_USE_SECONDS = 10;
const NEXT_MS = 500;
const LONGEST_NAME = 6;
/**
 * Types of maps on which this popup stays closed, because their fights end with a popup of their own. The hero gets the
 * offers when it is back on a field.
 */
const FIGHTS = Object.values(MapType).filter((type) => type > MapType.FIELD);

/** Small popup that offers to wear or use new items, one after the other. */
export class ItemUseTipMediator extends screen('itemusetip', 'ItemUseTip', {
  includeOut: FIGHTS,
}) {
  @d_dependProxy(ServiceId.BAG) bag!: BagService;
  @d_dependProxy(ServiceId.EQUIP) equip!: EquipService;
  private item: ItemVO | undefined;
  private secondsLeft = 0;
  /** Item to which `secondsLeft` belongs. The countdown continues when the same offer returns after a fight. */
  private countdownItem: ItemVO | undefined;

  override afterAllReady(): void {
    this.skin.m_btnUse.onClick(this.accept, this);
    this.skin.m_btnClose.onClick(this.goOn, this);
  }

  /** Shows the next item in the queue. After a reconnect, an item that was still being offered is shown again. */
  override awake(): void {
    this.item ??= this.next();
    if (!this.item) {
      this.goOn();
      return;
    }
    this.stopCountdown();
    if (this.item instanceof EquVO) this.skin.m_btnUse.title = '穿戴';
    else if (this.item.cfg.type === UseKind.CHOSEN) this.skin.m_btnUse.title = '使用';
    else this.startCountdown();
    this.show(this.item);
    this.announceOffer(true);
  }

  /** Puts an unanswered offer back into the queue. It is shown again on the next field. */
  override sleep(): void {
    this.stopCountdown();
    if (!this.item) return;
    singleton(BagProxy).showItemTipsList.unshift(this.item.guid!);
    this.item = undefined;
    this.announceOffer(false);
  }

  private next(): ItemVO | undefined {
    const { allItems, showItemTipsList } = singleton(BagProxy);
    const item = allItems.get(showItemTipsList.shift() ?? 0);
    const isPointless = item instanceof EquVO && !singleton(EquipProxy).isShowZdlUp(item);
    return isPointless ? undefined : item;
  }

  private show(item: ItemVO): void {
    updateItemSlot(item, this.skin.m_item, { tips: false });
    this.skin.m_txtName.text = item.cfg.name.slice(0, LONGEST_NAME);
  }

  // ---- answer of the player

  private accept(): void {
    const { guid, cfg, count } = this.item!;
    if (this.item instanceof EquVO) this.equip.roleEquipReplace_C2S({ guid: guid! });
    else this.bag.useProp_C2S({ itemId: cfg.id, count: count! });
    this.goOn();
  }

  /** Shows the next offer after a short pause. */
  private goOn(): void {
    this.item = this.countdownItem = undefined;
    this.close();
    Global.callLater(this.offerNext, NEXT_MS, this);
  }

  /** Offers the next item. On the way to a fight the item stays in the queue. */
  private offerNext(): void {
    singleton(BagProxy).checkHasUseItem();
    if (!this.item) this.announceOffer(false);
  }

  /** Tells other hints to make room while an offer is visible. */
  private announceOffer(isOffering: boolean): void {
    singleton(BagProxy).isOffering = isOffering;
    dispatch(Events.ITEM_OFFER_CHANGED);
  }

  // ---- countdown until the item is used automatically

  private startCountdown(): void {
    if (this.item !== this.countdownItem) this.secondsLeft = AUTO_USE_SECONDS;
    this.countdownItem = this.item;
    this.showTime();
    timerUtil.add(SECOND, this.tick, this);
  }

  private stopCountdown(): void {
    timerUtil.remove(SECOND, this.tick, this);
  }

  /** Waits while the player reads a page, because the contents of the item would cover it. */
  private tick(): void {
    if (isPageOpen()) return;
    this.secondsLeft--;
    if (this.secondsLeft < 0) this.accept();
    else this.showTime();
  }

  private showTime(): void {
    this.skin.m_btnUse.title = `使用(${this.secondsLeft})`;
  }

  // ---- changes of the offered item

  @d_interest(Events.BAG_CHANGED)
  protected bagChanged(): void {
    const { item } = this;
    if (item && singleton(BagProxy).allItems.has(item.guid!)) this.show(item);
    else this.close();
  }

  @d_interest(Events.EQUIPS_CHANGED)
  protected equipsChanged(): void {
    const { item } = this;
    if (item instanceof EquVO && !singleton(EquipProxy).isShowZdlUp(item)) this.close();
  }
}
