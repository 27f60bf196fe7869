import type { Live } from '#engine/ui/ui';
import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { singleton } from '#framework/core/singleton';
import { formatCNNumber } from '#framework/values/numberTexts';
import { substitute } from '#framework/values/texts';
import { Currency } from '#tables/items/Currency';
import { acceptTap } from '#ui/acceptTap';
import { getBagIsFull } from '#ui/bag/getBagIsFull';
import type { Page } from '#ui/tabbedScreen';
import { green, red } from '../frame/progress';
import { showRewards } from '../frame/rewards';
import { GroupPurchaseModel } from './GroupPurchaseModel';
import type { GroupPurchaseService } from './GroupPurchaseService';

/** Page with packs that unlock one by one. A bar above them shows the total that all players have paid. */
export class PackPage implements Page {
  constructor(
    private readonly skin: Live<'grouppurchase', 'GroupPurchase'>,
    private readonly service: GroupPurchaseService,
  ) {
    const { m_tierList, m_markList } = skin;
    m_markList.itemRenderer = (index, mark) => {
      const { need } = this.model.groupPurchase[index]!;
      mark.m_lock.page = this.isOpen(need) ? 'open' : 'locked';
      mark.m_txtNeed.text = String(need);
    };
    m_tierList.itemRenderer = (index, row) => {
      const tier = this.model.groupPurchase[index]!;
      const { need, rule, rewards, limitNum, buyCount, discount, cost } = tier;
      const left = String(limitNum - buyCount);
      row.m_lock.page = this.isOpen(need) ? 'open' : 'locked';
      row.m_txtName.text = substitute(rule, need);
      row.m_txtCount.text = `可购买次数${limitNum > buyCount ? green(left) : red(left)}/${limitNum}`;
      row.m_discount.m_txt.text = `${discount}折`;
      row.m_btnBuy.icon = `ui://libbasic/${Currency.DIAMOND}`;
      row.m_btnBuy.title = String(cost);
      row.m_btnBuy.grayed = !this.isOpen(need) || buyCount >= limitNum;
      row.m_btnBuy.isShowRedPoint(this.model.canBuy(tier));
      showRewards(row.m_list, rewards);
    };
    m_tierList.onPartTap('m_btnBuy', (index) => {
      const { id } = this.model.groupPurchase[index]!;
      if (acceptTap() && !getBagIsFull(true)) this.service.groupPurchase_Buy_C2S({ id });
    });
  }

  private get model(): GroupPurchaseModel {
    return singleton(GroupPurchaseModel);
  }

  private isOpen(need: number): boolean {
    return need <= this.model.serverWealth;
  }

  show(): void {
    this.refresh();
  }

  @d_interest(Events.GROUP_PURCHASE_LOADED)
  @d_interest(Events.GROUP_PURCHASE_CHANGED)
  @d_interest(Events.HERO_MONEY_CHANGED)
  protected refresh(): void {
    const { skin, model } = this;
    const { length } = model.groupPurchase;
    skin.m_txtServerWealth.text = `本区财富值:${formatCNNumber(model.serverWealth)}`;
    skin.m_txtUserWealth.text = `我的财富值:${formatCNNumber(model.userWealth)}`;
    skin.m_bar.max = 1;
    skin.m_bar.value = this.wayAlongBar();
    skin.m_markList.count = length;
    skin.m_tierList.count = length;
  }

  /**
   * Returns the filled share of the bar, from 0 to 1. The marks of the packs are evenly spaced, with half a space at
   * both ends.
   */
  private wayAlongBar(): number {
    const { groupPurchase: tiers, serverWealth } = this.model;
    const next = tiers.findIndex(({ need }) => !this.isOpen(need));
    if (next < 0) return 1;
    const from = tiers[next - 1]?.need ?? 0;
    const part = (serverWealth - from) / (tiers[next]!.need - from);
    return (next === 0 ? part / 2 : next - 0.5 + part) / tiers.length;
  }
}
