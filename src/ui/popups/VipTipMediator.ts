import { Core } from '#framework/core/Core';
import { toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { getColorValueByIndex } from '#framework/text/colours';
import { UBB } from '#framework/text/UBB';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { VIPCfg } from '#tables/shop/VIPCfg';
import { updateItemSlot2 } from '../items/itemSlots';

const NEEDS_VIP_LEVEL = 4503;
const DARK = 0x062523;

/** Popup about an item that requires a VIP level. */
export class VipTipMediator extends screen('viptip', 'VipTip', { hasMaskShape: true }) {
  override afterAllReady(): void {
    this.skin.m_btn_buy.onClick(() => {
      this.close();
      toggle(ScreenId.TREASURE_TARGET, -1);
      Core.charge();
    });
  }

  setData(itemId: string | number, vip: VIPCfg): void {
    const { m_slot, m_txt_name, m_txt_des, m_txt_tip } = this.skin;
    const row = singleton(GoodsConfigParse).getDaojuConfigByID(itemId)!;
    updateItemSlot2(row, m_slot);
    m_txt_name.text = row.name;
    m_txt_name.color = getColorValueByIndex(row.rareLevel);
    m_txt_des.text = row.describe;
    m_txt_tip.text = CodeUtil.getMsg(NEEDS_VIP_LEVEL, UBB.color(String(vip.id), DARK));
  }
}
