import type { Live } from '#engine/ui/ui';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { toggle } from '#framework/core/Facade';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { excutePayWay } from '#framework/pay/excutePayWay';
import { UBB } from '#framework/text/UBB';
import { $DD } from '#tables/DD';
import type { ChargeCfg } from '#tables/shop/ChargeCfg';
import { ChargeDB } from '#tables/shop/ChargeDB';
import { DIAMONDS_PER_YUAN, PayType } from '#tables/shop/PayType';
import { RechargeDB } from '#tables/shop/RechargeDB';
import { VIPDB } from '#tables/shop/VIPDB';
import { VipProxy } from '../vip/VipProxy';
import { buyCard } from './buyCard';
import type { FirstChargeService } from './FirstChargeService';
import { RecharegeProxy } from './RecharegeProxy';

const AMOUNT = 0xfbf39d;

/** Screen that sells diamonds for real money, and two cards with daily rewards. */
export class RechargeMediator extends screen('recharge', 'Recharge') {
  @d_dependProxy(ServiceId.FIRST_CHARGE) service!: FirstChargeService;

  private get rows(): readonly ChargeCfg[] {
    return singleton(RechargeDB).chargeCfgList;
  }

  override afterAllReady(): void {
    const { m_list, m_btnLevel, m_btnVip } = this.skin;
    m_list.itemRenderer = (index, item) => {
      const { id, yuanbao, yuanbao2, rmb } = this.rows[index]!;
      const isFirst = !singleton(RecharegeProxy).chargeId.includes(id);
      item.icon = `ui://recharge/icon${index + 1}`;
      item.m_first.visible = isFirst;
      item.m_txtYuanbao.text = yuanbao;
      item.m_txtYuanbao2.text = isFirst ? `+${yuanbao2}` : '';
      item.m_txtPrice.text = rmb;
    };
    m_list.onItemTap((index) => buy(this.rows[index]!));
    for (const button of [m_btnLevel, m_btnVip]) {
      button.onClick(() => toggle(ScreenId.VIP, 1, true, ScreenId.RECHARGE));
    }
    for (const [id, card] of this.cards) {
      card.m_btnBuy.onClick(() => buyCard($DD.PrivilegeCard[id]!));
    }
  }

  override awake(): void {
    this.service.getChargeData_C2S();
    this.showRows();
    this.showVip();
    this.showCards();
  }

  private get cards() {
    const { m_card1, m_card2 } = this.skin;
    return [
      [1, m_card1],
      [2, m_card2],
    ] as const;
  }

  @d_interest(Events.CHARGE_DATA_CHANGED)
  protected showRows(): void {
    this.skin.m_list.count = this.rows.length;
  }

  @d_interest(Events.VIP_CHANGED)
  protected showVip(): void {
    const { m_btnLevel, m_txtNeed, m_txtNext, m_bar, m_txtExp } = this.skin;
    const level = Core.hero!.vipLevel;
    const { vipExp } = singleton(VipProxy);
    const next = singleton(VIPDB).vipList[level + 1];
    m_btnLevel.title = `VIP${level}`;
    m_txtNeed.text = next
      ? `再充值${UBB.color(`${next.rmb - vipExp}元`, AMOUNT)}立即成为`
      : 'VIP等级达到上限';
    m_txtNext.text = next ? `V${next.id}` : '';
    m_bar.max = next?.rmb ?? vipExp;
    m_bar.value = vipExp;
    m_txtExp.text = next ? `${vipExp}/${next.rmb}` : 'max';
  }

  @d_interest(Events.PRIVILEGE_CARDS_LOADED)
  @d_interest(Events.PRIVILEGE_CARD_CHANGED)
  protected showCards(): void {
    for (const [id, card] of this.cards) showCard(card, id);
  }
}

function showCard(card: Live<'recharge', 'MoonCard'>, id: number): void {
  const { mail, reward, rmb, state } = $DD.PrivilegeCard[id]!;
  card.m_txtNow.text = `立即领取${mail[1]}`;
  card.m_txtDaily.text = `每天可领取${reward[0]?.[1] ?? 0}`;
  card.m_btnBuy.title = state === 0 ? `${rmb}元` : '已购买';
  card.m_btnBuy.enabled = state === 0;
}

function buy({ id, rmb }: ChargeCfg): void {
  const goods = singleton(ChargeDB).getChongzhiID(id);
  excutePayWay(rmb, goods, `购买${DIAMONDS_PER_YUAN * rmb}元宝`, PayType.TOP_UP);
}
