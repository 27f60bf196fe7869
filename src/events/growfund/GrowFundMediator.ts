import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import type { EntryDTO4 } from '#framework/net/messages.generated';
import { excutePayWay } from '#framework/pay/excutePayWay';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { showClientTips } from '#framework/tips/SystemTips';
import { getResUrl } from '#tables/getResUrl';
import { ChargeDB } from '#tables/shop/ChargeDB';
import type { FundCfg } from '#tables/shop/FundCfg';
import { GrowFundDB } from '#tables/shop/GrowFundDB';
import { PayType } from '#tables/shop/PayType';
import { VIPDB } from '#tables/shop/VIPDB';
import { confirm } from '#ui/alert/confirm';
import { showPreview } from '#ui/instance/showPreview';
import { green, progress } from '../frame/progress';
import { GrowFundModel } from './GrowFundModel';
import type { GrowFundService } from './GrowFundService';

const NEEDS_VIP = 8653;

/** Screen of the funds, which are bought once and pay back as the hero progresses. */
export class GrowFundMediator extends screen('growfund', 'GrowFund') {
  @d_dependProxy(ServiceId.GROW_FUND) service!: GrowFundService;
  private tab = 0;
  private rows: readonly FundCfg[] = [];

  private get model(): GrowFundModel {
    return singleton(GrowFundModel);
  }

  private get fund(): EntryDTO4 {
    return this.model.typeData[this.tab]!;
  }

  override afterAllReady(): void {
    const { m_tab, m_list, m_btnBuy } = this.skin;
    m_tab.itemRenderer = (index, button) => {
      const fund = this.model.typeData[index]!;
      button.icon = getResUrl(`p/fund/${this.model.rowsOf(fund)[0]?.icon}.png`);
      button.isShowRedPoint(this.model.updateTypeSteak(fund));
    };
    m_tab.onItemTap((index) => this.showFund(index));
    m_list.itemRenderer = (index, item) => {
      const row = this.rows[index]!;
      const { items, showitems, reward, state } = row;
      const isDue = this.model.isDue(row);
      const reached = progress(this.model.fundOf(row)?.value ?? 0, showitems);
      item.m_txtName.text = CodeUtil.getMsg(items, green(String(showitems)), reached);
      item.m_txtStep.text = showitems;
      item.m_state.page = state === 1 ? 'done' : isDue ? 'ready' : 'open';
      item.m_btnGo.title = '领取';
      item.m_btnGet.isShowRedPoint(isDue);
      showPreview(item.m_list, reward);
    };
    for (const button of ['m_btnGo', 'm_btnGet'] as const) {
      m_list.onPartTap(button, (index) => this.claim(this.rows[index]!));
    }
    m_btnBuy.onClick(this.buy, this);
  }

  override awake(): void {
    this.refresh();
  }

  @d_interest(Events.GROW_FUND_STATE_CHANGED)
  @d_interest(Events.GROW_FUND_REWARD_CHANGED)
  protected refresh(): void {
    const { length } = this.model.typeData;
    if (length === 0) {
      this.close();
      return;
    }
    this.skin.m_tab.count = length;
    this.showFund(Math.min(this.tab, length - 1));
  }

  private showFund(tab: number): void {
    const { m_tab, m_bg, m_list, m_txtVip, m_btnBuy, m_bought } = this.skin;
    this.tab = m_tab.selectedIndex = tab;
    const { key = 0, state } = this.fund;
    this.rows = this.model
      .rowsOf(this.fund)
      .sort((one, other) => one.state - other.state || one.id - other.id);
    m_bg.url = getResUrl(`p/fund/${this.rows[0]?.bg}.jpg`);
    m_list.count = this.rows.length;
    const level = singleton(VIPDB).vipList.find(({ fund }) => fund.includes(key))?.id;
    m_txtVip.text = level ? `VIP${level}可购买` : '';
    m_bought.visible = state !== 0;
    m_btnBuy.visible = !m_bought.visible;
    const { costsMoney } = singleton(GrowFundDB);
    m_btnBuy.title = `${singleton(GrowFundDB).priceOf(key)}${costsMoney ? '元' : '元宝'}`;
  }

  private claim(row: FundCfg): void {
    const { state = 0, value = 0 } = this.model.fundOf(row) ?? {};
    if (state === 0) showClientTips('未购买返利');
    else if (row.showitems <= value) this.service.jijinGetAward_C2S(row.id);
    else showClientTips('未满足条件，无法领取');
  }

  private buy(): void {
    const { key = 0 } = this.fund;
    const price = singleton(GrowFundDB).priceOf(key);
    if (singleton(GrowFundDB).costsMoney) {
      const goods = singleton(ChargeDB).getJiJinID(key);
      excutePayWay(price, goods, '购买成长基金', PayType.FUND, key);
    } else if (!singleton(VIPDB).getCfg()?.fund.includes(key)) showClientTips(NEEDS_VIP);
    else {
      confirm(`是否花费${price}元宝购买成长基金`, () => this.service.jijinBuy_C2S(key));
    }
  }
}
