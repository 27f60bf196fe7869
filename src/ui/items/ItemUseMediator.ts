import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import type { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { BagProxy } from '../bag/BagProxy';
import type { BagService } from '../bag/BagService';
import { CountChoice } from './CountChoice';
import { updateItemSlot2 } from './itemSlots';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.ITEM_USE]: ItemUseMediator;
  }
}

/** Popup that uses several pieces of an item at once. */
export class ItemUseMediator extends screen('itemuse', 'ItemUse', { hasMaskShape: true }) {
  @d_dependProxy(ServiceId.BAG) bag!: BagService;
  private choice!: CountChoice;
  private itemId = '';
  private total = 0;
  /** Whether this popup has requested to use an item, and waits for the server's confirmation. */
  private isUsing = false;

  override afterAllReady(): void {
    this.choice = new CountChoice(this.skin);
    this.skin.m_btn_use.onClick(() => {
      const { itemId, choice } = this;
      if (this.bag.useProp_C2S({ itemId, count: choice.count })) this.isUsing = true;
    });
  }

  override sleep(): void {
    this.isUsing = false;
  }

  /** Handles the server's confirmation that an item was used. Another screen may have requested this. */
  used(): void {
    if (this.isUsing) this.close();
  }

  use(itemId: string): void {
    this.itemId = itemId;
    this.total = singleton(BagProxy).getItemCountByItemID(itemId);
    this.show();
  }

  private show(): void {
    const { skin, total } = this;
    const cfg = singleton(GoodsConfigParse).getDaojuConfigByID(this.itemId)!;
    updateItemSlot2(cfg, skin.m_slot, total, { tips: false });
    skin.m_txt_name.text = cfg.name;
    skin.m_txt_des.text = cfg.describe;
    this.choice.offer(total, total);
  }

  /**
   * Updates the highest number that the player can choose. The chosen number stays if only other items have changed.
   */
  @d_interest(Events.BAG_CHANGED)
  protected bagChanged(): void {
    const total = singleton(BagProxy).getItemCountByItemID(this.itemId);
    if (total === 0) this.close();
    else if (total !== this.total) this.use(this.itemId);
  }
}
