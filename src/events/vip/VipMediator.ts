import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { VIPCfg } from '#tables/shop/VIPCfg';
import { VIPDB } from '#tables/shop/VIPDB';
import { updateItemSlot } from '#ui/items/itemSlots';
import { ModuleStateHelp } from '#ui/unlocking/ModuleStateHelp';
import { isPayHidden } from '../pay/isPayHidden';
import { VipProxy } from './VipProxy';
import type { VipService } from './VipService';

const WAY_TO_NEXT = 2451;

/** Screen with the hero's VIP level and a page with the benefits of each level. */
export class VipMediator extends screen('vip', 'Vip') {
  @d_dependProxy(ServiceId.VIP) service!: VipService;
  /** VIP level whose benefits are visible. */
  private page = 0;
  /** Texts about the benefits of the visible VIP level. */
  private rights: readonly string[] = [];

  private get levels(): readonly VIPCfg[] {
    return singleton(VIPDB).vipList;
  }

  override afterAllReady(): void {
    const { m_btnLeft, m_btnRight, m_btnGet, m_btnCharge, m_list, m_rights } = this.skin;
    m_btnLeft.onClick(() => this.showPage(this.page - 1));
    m_btnRight.onClick(() => this.showPage(this.page + 1));
    m_btnGet.onClick(() => this.service.getVipLevelReward_C2S(this.page));
    m_btnCharge.onClick(() => Core.charge(ScreenId.VIP));
    m_rights.itemRenderer = (index, card) => {
      card.m_txt.text = this.rights[index]!;
    };
    m_list.itemRenderer = (index, slot) => {
      const gift = this.levels[this.page]!.vipitem[index]!;
      updateItemSlot(singleton(GoodsConfigParse).getItemVOByArr(gift), slot);
    };
    this.moduleHelp = new ModuleStateHelp(this.name as number);
    this.moduleHelp.vavezReg('btn_reward', m_btnGet, this.showClaim, this);
  }

  override awake(): void {
    this.skin.m_btnCharge.visible = !isPayHidden();
    this.showPage(singleton(VipProxy).waitingGift ?? Core.hero!.vipLevel);
    this.showLevel();
  }

  @d_interest(Events.VIP_CHANGED)
  protected vipChanged(): void {
    this.showLevel();
    this.showClaim();
  }

  private showLevel(): void {
    const { m_txtLevel, m_txtTip, m_txtNext, m_txtExp, m_bar } = this.skin;
    const { vipLevel } = Core.hero!;
    const { vipExp } = singleton(VipProxy);
    const next = this.levels[vipLevel + 1];
    m_txtLevel.text = vipLevel;
    m_txtNext.text = next?.id ?? vipLevel;
    m_txtTip.text = next
      ? CodeUtil.getMsg(WAY_TO_NEXT, next.rmb - vipExp, `VIP${next.id}`)
      : 'VIP等级达到上限';
    m_bar.max = next?.rmb ?? vipExp;
    m_bar.value = vipExp;
    m_txtExp.text = next ? `${vipExp}/${next.rmb}` : vipExp;
  }

  private showPage(level: number): void {
    this.page = level;
    const { m_txtPage, m_rights, m_list, m_btnLeft, m_btnRight } = this.skin;
    const { des, vipitem } = this.levels[level]!;
    m_txtPage.text = level;
    this.rights = des.split('\n');
    m_rights.count = this.rights.length;
    m_list.count = vipitem.length;
    m_btnLeft.enabled = level > 0;
    m_btnRight.enabled = level + 1 < this.levels.length;
    this.showClaim();
  }

  @d_interest(Events.VIP_LEVEL_GIFT_CLAIMED)
  protected showClaim(): void {
    const { m_btnGet, m_got } = this.skin;
    const isReached = Core.hero!.vipLevel >= this.page;
    const isClaimed = isReached && singleton(VipProxy).vipLevelReward.includes(this.page);
    m_btnGet.visible = !isClaimed;
    m_btnGet.enabled = isReached;
    m_btnGet.isShowRedPoint(isReached && !isClaimed);
    m_got.visible = isClaimed;
  }
}
