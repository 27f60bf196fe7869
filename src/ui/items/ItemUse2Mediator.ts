import { d_dependProxy } from '#framework/core/FHost';
import type { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { UBB } from '#framework/text/UBB';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemCfg } from '#tables/items/ItemCfg';
import type { ItemVO } from '#tables/items/ItemVO';
import { BoxCondition } from '#tables/items/UseKind';
import type { BagService } from '../bag/BagService';
import { factsOf } from './itemFacts';
import { updateItemSlot2 } from './itemSlots';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.ITEM_USE_2]: ItemUse2Mediator;
  }
}

const GOLD = 0xffd800;

/** Popup that asks whether the hero should pay to open a box. */
export class ItemUse2Mediator extends screen('itemuse2', 'ItemUse2', { hasMaskShape: true }) {
  @d_dependProxy(ServiceId.BAG) bag!: BagService;
  private itemId = '';

  override afterAllReady(): void {
    this.skin.m_btn_ok.onClick(this.confirm, this);
    this.skin.m_btn_cancel.onClick(this.close, this);
  }

  use({ cfg }: ItemVO): void {
    const { skin } = this;
    this.itemId = cfg.id;
    skin.m_bg2.url = `ui://itemuse2/itemtipsBg${cfg.rareLevel || 1}`;
    skin.m_txtName.text = cfg.name;
    skin.m_txt1.text = factsOf(cfg).level;
    skin.m_txt2.text = `是否消耗${UBB.color(priceOf(cfg), GOLD)}开启一个${cfg.name}`;
    updateItemSlot2(cfg, skin.m_item);
  }

  private confirm(): void {
    this.bag.useProp_C2S({ itemId: this.itemId, count: 1 });
    this.close();
  }
}

function priceOf({ conditionType, condition: [first, count] }: ItemCfg): string {
  if (conditionType === BoxCondition.DIAMONDS) return `${first}元宝`;
  return `${singleton(GoodsConfigParse).getDaojuConfigByID(first)?.name}*${count}`;
}
