import { Events } from '#framework/core/Events';
import { getProxySync, toggle } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';

import { getResUrl } from '#tables/getResUrl';
import { Currency } from '#tables/items/Currency';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { AchieveGoalsCfg } from '#tables/task/AchieveGoalsCfg';
import { updateItemSlot } from '#ui/items/itemSlots';
import { ExpBar } from '#ui/raising/ExpBar';
import type { Page } from '#ui/tabbedScreen';
import { AchieveGoalsModel } from './AchieveGoalsModel';
import { GoalRows } from './GoalRows';
import type { VitalitySkin } from './RoadPage';

/** Tab of the achievements, with the next reward for their points. */
export class AchievementsPage implements Page {
  private readonly rows: GoalRows<AchieveGoalsCfg>;
  private readonly bar: ExpBar;

  constructor(private readonly skin: VitalitySkin) {
    const { m_goalList, m_btnReward, m_btnPreview, m_effSp } = skin;
    this.bar = new ExpBar(m_effSp);
    this.rows = new GoalRows(
      m_goalList,
      ({ itemOrder, activity }) => [...itemOrder, [Currency.ACTIVITY, activity]],
      ({ id }) => getProxySync(ServiceId.ACHIEVE_GOALS)?.giveBackAchieveGoals_C2S({ taskId: id }),
    );
    m_btnReward.onClick(() =>
      getProxySync(ServiceId.ACHIEVE_GOALS)?.getAchieveGoalsReward_C2S({
        rewardId: this.goals.getRewardInfo().id,
      }),
    );
    m_btnPreview.onClick(() => toggle(ScreenId.VITALITY_REWARD, 1));
  }

  private get goals(): AchieveGoalsModel {
    return singleton(AchieveGoalsModel);
  }

  show(): void {
    this.skin.m_bg.url = getResUrl('p/vitality/bg_02.jpg');
    this.bar.open();
    this.refresh();
  }

  hide(): void {
    this.bar.close();
  }

  @d_interest(Events.ACHIEVE_GOALS_CHANGED)
  @d_interest(Events.HERO_LEVEL_CHANGED)
  protected refresh(): void {
    const { goals } = this;
    this.rows.show(goals.getTaskList().map((chain) => goals.goalOf(chain)));
    this.showTier();
    this.bar.show(this.share);
  }

  /** Updates the achievement points and their next reward. */
  @d_interest(Events.ACHIEVE_POINTS_CHANGED)
  protected runBar(): void {
    this.showTier();
    this.bar.run(this.share);
  }

  private get share(): number {
    return this.goals.jindu / this.goals.getRewardInfo().activityValue;
  }

  private showTier(): void {
    const { skin, goals } = this;
    const { levelName, levelStar, name, activityValue, itemOrder } = goals.getRewardInfo();
    skin.m_txtLevelName.text = levelName;
    skin.m_stars.count = levelStar;
    skin.m_txtTierName.text = name;
    skin.m_txtPoints.text = `${goals.jindu}/${activityValue}`;
    updateItemSlot(singleton(GoodsConfigParse).getItemVOByArr(itemOrder[0]!), skin.m_item);
    const isFull = this.share >= 1;
    skin.m_btnReward.visible = isFull;
    skin.m_txtHint.visible = !isFull;
    skin.m_btnReward.isShowRedPoint(goals.isRewardDue());
  }
}
