import type { Live } from '#engine/ui/ui';
import { Events } from '#framework/core/Events';
import { getProxySync } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { CodeUtil } from '#framework/tips/CodeUtil';
import type { ArenaAchievementRewardCfg } from '#tables/arena/ArenaAchievementRewardCfg';
import { ArenaDB } from '#tables/arena/ArenaDB';
import { Badge } from '#ui/badges/badges';
import { showPreview } from '#ui/instance/showPreview';
import { ArenaProxy } from './ArenaProxy';

const Tab = { BEST: 0, DAILY: 1 } as const;
const Text = { BEST: 8053, DAILY: 8054 } as const;

const tellRank = (rank: number): string => (rank > 0 ? String(rank) : '未上榜');

/** Popup with the one-time rewards for the hero's best rank and the daily ones for its present rank. */
export class ArenaRewardMediator extends screen('arenareward', 'ArenaReward', {
  hasMaskShape: true,
}) {
  private get arena(): ArenaProxy {
    return singleton(ArenaProxy);
  }

  override afterAllReady(): void {
    const { m_c1, m_btn1, m_rewardList, m_rewardList2 } = this.skin;
    const { arenaRewards, arenaAchievementRewardCfgs: achievements } = singleton(ArenaDB);
    m_rewardList2.itemRenderer = (index, row) => this.showAchievement(row, achievements[index]!);
    m_rewardList2.onPartTap('m_btnLingqu', (index) => {
      getProxySync(ServiceId.ARENA)?.arenaAchievementReward_C2S(achievements[index]!.id);
    });
    m_rewardList.itemRenderer = (index, row) => {
      const { arenaRank, item } = arenaRewards[index]!;
      row.m_txtRank.text = arenaRank.join('-');
      showPreview(row.m_list, item);
    };
    m_rewardList2.count = achievements.length;
    m_rewardList.count = arenaRewards.length;
    m_c1.on('change', this.showTab, this);
    this.registBadgeIcon(m_btn1, [Badge.ARENA_REWARD]);
  }

  override awake(): void {
    this.skin.m_c1.index = Tab.BEST;
    this.showTab();
    this.refresh();
    const left = singleton(ArenaDB).arenaAchievementRewardCfgs.findIndex(
      (reward) => !this.arena.isClaimed(reward),
    );
    this.skin.m_rewardList2.scrollTo(Math.max(0, left), false, true);
  }

  private showTab(): void {
    const { m_c1, m_txtMyRank, m_txtDesc } = this.skin;
    const { highestInHistory, myRank } = this.arena;
    const isBest = m_c1.index === Tab.BEST;
    m_txtMyRank.text = isBest
      ? `历史排名：${tellRank(highestInHistory)}`
      : `我的排名：${tellRank(myRank)}`;
    m_txtDesc.text = CodeUtil.getMsg(isBest ? Text.BEST : Text.DAILY);
  }

  @d_interest(Events.ARENA_ACHIEVEMENT_CLAIMED)
  protected refresh(): void {
    this.skin.m_rewardList2.refresh();
  }

  private showAchievement(
    row: Live<'arenareward', 'ArenaAchieveItem'>,
    reward: ArenaAchievementRewardCfg,
  ): void {
    const isClaimed = this.arena.isClaimed(reward);
    const isDue = !isClaimed && this.arena.isEarned(reward);
    row.m_txtRank.text = String(reward.arenaRank);
    row.m_yilingqu.visible = isClaimed;
    row.m_btnLingqu.visible = !isClaimed;
    row.m_btnLingqu.enabled = isDue;
    row.m_btnLingqu.isShowRedPoint(isDue);
    showPreview(row.m_list, reward.item);
  }
}
