import { Events } from '#framework/core/Events';
import { getProxySync } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { getRealName } from '#framework/text/getRealName';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { ChallengeFubenDB } from '#tables/dungeon/ChallengeFubenDB';
import { showPreview } from '#ui/instance/showPreview';
import { FormationModel } from './FormationModel';

const PAID_AT_MIDNIGHT = 4051;
const MEDALS = 3;
/** If a range of ranks ends above this number, its reward is for all remaining players. */
const EVERYBODY = 99_999;

const medalOf = (rank: number): string =>
  rank <= MEDALS ? `ui://challengefuben/kuafupvprank${rank}` : '';

/** Today's ranking by kills in the kill formation, and the rewards for each rank. */
export class WanshazhenRankMediator extends screen('wanshazhenrank', 'WanshazhenRank', {
  hasMaskShape: true,
}) {
  private get formation(): FormationModel {
    return singleton(FormationModel);
  }

  override afterAllReady(): void {
    const { m_rankList, m_rewardList, m_txtDesc } = this.skin;
    const { wanshazhenRankRewardes: rewards } = singleton(ChallengeFubenDB);
    m_txtDesc.text = CodeUtil.getMsg(PAID_AT_MIDNIGHT);
    m_rankList.itemRenderer = (index, item) => {
      const { key = 0, value2 = '' } = this.formation.rankList[index]!;
      const rank = index + 1;
      item.m_rankIcon.url = medalOf(rank);
      item.m_txtRank.text = rank <= MEDALS ? '' : String(rank);
      item.m_txtName.text = getRealName(value2);
      item.m_txtScore.text = String(key);
    };
    m_rewardList.itemRenderer = (index, row) => {
      const { arenaRank, item } = rewards[index]!;
      const [first = 0, last = first] = arenaRank;
      const isMedal = index < MEDALS;
      row.m_rankIcon.url = isMedal ? medalOf(first) : '';
      row.m_canyujiang.visible = !isMedal && last > EVERYBODY;
      row.m_txtRank.text = isMedal || last > EVERYBODY ? '' : `${first}-${last}`;
      showPreview(row.m_list, item);
    };
    m_rewardList.count = rewards.length;
  }

  override awake(): void {
    this.skin.m_c1.index = 0;
    this.skin.m_txtMyRank.text = `我的排名：${this.formation.wanshazhenRank}`;
    this.showRanks();
    getProxySync(ServiceId.WANSHAZHEN)?.killFormationRank_C2S();
  }

  @d_interest(Events.KILL_FORMATION_RANK_CHANGED)
  protected showRanks(): void {
    this.skin.m_rankList.count = this.formation.rankList.length;
  }
}
