import type { Live } from '#engine/ui/ui';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { KuafuPkDB } from '#tables/arena/KuafuPkDB';
import { getResUrl } from '#tables/getResUrl';
import { showPreview } from '#ui/instance/showPreview';
import { DuelModel } from './DuelModel';

const Tab = { TIERS: 0, RANKS: 1 } as const;
const WHEN = 3752;
const MEDALS = 3;

/** Popup with the weekly rewards for duels, by the hero's tier and for the top ranks. */
export class KuafuPkRewardMediator extends screen('kuafupkreward', 'KuafuPkReward', {
  hasMaskShape: true,
}) {
  override afterAllReady(): void {
    const { m_c1, m_txtDesc, m_rewardList } = this.skin;
    m_txtDesc.text = CodeUtil.getMsg(WHEN);
    m_rewardList.itemRenderer = (index, row) => this.render(index, row);
    m_c1.on('change', this.showTab, this);
  }

  override awake(): void {
    const { kuafuRank } = singleton(DuelModel);
    this.skin.m_txtMyRank.text = `我的排名：${kuafuRank > 0 ? kuafuRank : '未上榜'}`;
    this.skin.m_c1.index = Tab.TIERS;
    this.showTab();
  }

  private showTab(): void {
    const { m_c1, m_txtType, m_rewardList } = this.skin;
    const { paragraphList, rankingList } = singleton(KuafuPkDB);
    const hasTiers = m_c1.index === Tab.TIERS;
    m_txtType.text = hasTiers ? '段位' : '排名';
    m_rewardList.count = (hasTiers ? paragraphList : rankingList).length;
    m_rewardList.scrollTo(0);
  }

  private render(index: number, row: Live<'kuafupkreward', 'KuafuPkRewardItem'>): void {
    const { paragraphList, rankingList } = singleton(KuafuPkDB);
    const hasTiers = this.skin.m_c1.index === Tab.TIERS;
    const hasMedal = !hasTiers && index < MEDALS;
    row.m_stage.visible = hasTiers;
    row.m_rankIcon.visible = hasMedal;
    row.m_txtRank.visible = !hasTiers && !hasMedal;
    if (hasTiers) row.m_stage.url = getResUrl(`p/sanqianhuiwu/${paragraphList[index]!.url2}.png`);
    else {
      const { id } = rankingList[index]!;
      row.m_rankIcon.url = hasMedal ? `ui://arena/kuafupvprank${id}` : '';
      row.m_txtRank.text = String(id);
    }
    showPreview(row.m_list, (hasTiers ? paragraphList : rankingList)[index]!.reward);
  }
}
