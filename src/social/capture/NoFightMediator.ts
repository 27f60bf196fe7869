import { Events } from '#framework/core/Events';
import { mediatorExec } from '#framework/core/Facade';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { getColorValueByIndex } from '#framework/text/colours';
import { DateUtils } from '#framework/time/DateUtils';
import { formatCountDownTime } from '#framework/time/formatCountDownTime';
import type { RuneService } from '#growth/godrune/RuneService';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { protections } from '#tables/rune/protections';
import { BagProxy } from '#ui/bag/BagProxy';
import { updateItemSlot2 } from '#ui/items/itemSlots';
import { TreasureModel } from './TreasureModel';

const items = Object.keys(protections);

/** Popup that sells protection for a limited time: other players cannot capture the hero's rune fragments. */
export class NoFightMediator extends screen('nofight', 'NoFight', { hasMaskShape: true }) {
  @d_dependProxy(ServiceId.RUNE) service!: RuneService;

  private get parts() {
    return [this.skin.m_item0, this.skin.m_item1];
  }

  override afterAllReady(): void {
    this.parts.forEach((part, index) => {
      const id = items[index]!;
      part.m_btn_buy.onClick(() => mediatorExec(ScreenId.VAVEZ_BUY, false, 'buy', true, id));
      part.m_btn_use.onClick(() => this.service.runeCaptureNoFightUse_C2S(id));
    });
  }

  override awake(): void {
    this.refresh();
  }

  @d_interest(Events.SHOP_CHANGED)
  @d_interest(Events.BAG_CHANGED)
  @d_interest(Events.RUNE_CAPTURE_NO_FIGHT_CHANGED)
  protected refresh(): void {
    this.parts.forEach((part, index) => {
      const id = items[index]!;
      const row = singleton(GoodsConfigParse).getDaojuConfigByID(id)!;
      const count = singleton(BagProxy).getItemCountByItemID(id);
      updateItemSlot2(row, part.m_slot, count);
      part.m_txt_name.text = row.name;
      part.m_txt_name.color = getColorValueByIndex(row.rareLevel);
      part.m_txt_des.text = row.describe;
      part.m_btn_use.visible = count > 0;
      part.m_btn_buy.visible = count === 0;
    });
    this.eachSecond();
  }

  override eachSecond(): void {
    const left = singleton(TreasureModel).noFightTime - DateUtils.serverTime;
    this.skin.m_txt_title.text = left < 0 ? '当前状态：无保护' : '当前状态：免战保护中';
    this.skin.m_txt_time.text = formatCountDownTime(left);
  }
}
