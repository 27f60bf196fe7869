import type { Live } from '#engine/ui/ui';
import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { singleton } from '#framework/core/singleton';
import { formatCNNumber } from '#framework/values/numberTexts';
import type { Page } from '#ui/tabbedScreen';
import { showRewards } from '../frame/rewards';
import { GroupPurchaseModel } from './GroupPurchaseModel';

const PLACES = 20;
const medals = ['first', 'second', 'third'] as const;

/** Page with the players who have paid most, and their rewards. */
export class WealthPage implements Page {
  constructor(private readonly skin: Live<'grouppurchase', 'GroupPurchase'>) {
    skin.m_rankList.itemRenderer = (index, row) => {
      const medal = medals[index];
      const { key, value = 0 } = this.model.ranks[index] ?? {};
      row.m_medal.visible = medal !== undefined;
      if (medal) row.m_medal.m_place.page = medal;
      row.m_medal.m_txtPlace.text = String(index + 1);
      row.m_txtRank.text = medal ? '' : String(index + 1);
      row.m_txtName.text = key || '虚位以待';
      row.m_vip.visible = false;
      row.m_txtValue.text = `财富值:${formatCNNumber(value)}`;
      showRewards(row.m_rewardList, this.rewardsOf(index + 1));
    };
  }

  private get model(): GroupPurchaseModel {
    return singleton(GroupPurchaseModel);
  }

  private rewardsOf(place: number) {
    const { rankRewards1, rankRewards2, rankRewards3, rankRewards4, rankRewards5 } = this.model;
    const own = [rankRewards1, rankRewards2, rankRewards3][place - 1];
    return own ?? (place <= 10 ? rankRewards4 : rankRewards5);
  }

  show(): void {
    this.refresh();
  }

  @d_interest(Events.GROUP_PURCHASE_LOADED)
  @d_interest(Events.GROUP_PURCHASE_CHANGED)
  protected refresh(): void {
    const { userRank, userWealth } = this.model;
    const { m_rankList, m_txtRank, m_txtWealth } = this.skin;
    m_rankList.count = PLACES;
    m_txtRank.text = `我的排名:${userRank || '暂未上榜'}`;
    m_txtWealth.text = `财富值:${formatCNNumber(userWealth)}`;
  }
}
