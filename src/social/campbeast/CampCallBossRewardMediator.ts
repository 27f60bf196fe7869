import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { CampDB } from '#tables/camp/CampDB';
import { showPreview } from '#ui/instance/showPreview';
import { CampCallBossModel } from './CampCallBossModel';

const tabs = ['排行奖励', '参与奖励', '归属奖励'];
const MEDALS = 3;

/** Popup with the rewards for the fight against the beast, by place in the damage ranking. */
export class CampCallBossRewardMediator extends screen('campcallbossreward', 'CallBossReward', {
  hasMaskShape: true,
}) {
  override afterAllReady(): void {
    const { m_TabList, m_c1, m_ranklist, m_joinlist, m_ownlist } = this.skin;
    const ranks = singleton(CampDB).getCallBossRank();
    const { reward, ascription } = singleton(CampCallBossModel).curBoss;
    m_TabList.itemRenderer = (index, button) => {
      button.title = tabs[index]!;
    };
    m_TabList.onItemTap((index) => {
      m_c1.index = index;
    });
    m_TabList.count = tabs.length;
    m_ranklist.itemRenderer = (index, row) => {
      const { id, reward } = ranks[index]!;
      const isMedal = id <= MEDALS;
      row.m_rankIcon.url = isMedal ? `ui://campcallboss/kuafupvprank${id}` : '';
      row.m_txtRank.text = isMedal ? '' : String(id);
      showPreview(row.m_list, reward);
    };
    m_ranklist.count = ranks.length;
    showPreview(m_joinlist, reward);
    showPreview(m_ownlist, ascription);
  }

  override awake(): void {
    this.skin.m_c1.index = this.skin.m_TabList.selectedIndex = 0;
  }
}
