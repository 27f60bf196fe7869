import { getProxySync, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';

import { getResUrl } from '#tables/getResUrl';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { AchieveGoalsCfg } from '#tables/task/AchieveGoalsCfg';
import type { AchieveGroup } from '#tables/task/AchieveGroup';
import { claimTap } from '#ui/claimTap';
import { showPreview } from '#ui/instance/showPreview';
import { updateItemSlot } from '#ui/items/itemSlots';
import { ExpBar } from '#ui/raising/ExpBar';
import type { Page } from '#ui/tabbedScreen';
import { AchieveGoalsModel, GoalState } from './AchieveGoalsModel';
import { goalAction } from './goalAction';
import type { VitalitySkin } from './RoadPage';

const GOAL_POINTS = '10601';
const REWARDS = 2;

/** Chains of achievements, and the tiers that their points fill. */
export class AchievementsPage implements Page {
  private chains: readonly AchieveGroup[] = [];
  private readonly bar: ExpBar;
  /** The goal whose rewards each row shows. */
  private readonly shown = new Map<object, AchieveGoalsCfg>();

  constructor(private readonly skin: VitalitySkin) {
    const { m_goalList, m_btnReward, m_btnPreview, m_effSp } = skin;
    this.bar = new ExpBar(m_effSp);
    m_goalList.itemRenderer = (index, item) => {
      const goal = this.goals.goalOf(this.chains[index]!);
      const { state, jindu, maxjindu, itemOrder, activity } = goal;
      const isDone = state === GoalState.DONE && jindu >= maxjindu;
      item.m_state.page = state === GoalState.HANDED_IN ? 'done' : isDone ? 'ready' : 'open';
      item.m_txtName.text = goal.name;
      item.m_txtProgress.text = `进度：${jindu}/${maxjindu}`;
      item.m_icon.url = getResUrl(`p/vitality/${goal.iconResource}.png`);
      item.m_btnGet.isShowRedPoint(isDone);
      // Progress comes every second, and the lights round the rewards would begin anew.
      if (this.shown.get(item) === goal) return;
      this.shown.set(item, goal);
      showPreview(item.m_list, [...itemOrder, [GOAL_POINTS, activity] as const].slice(0, REWARDS));
    };
    for (const button of ['m_btnGo', 'm_btnGet'] as const) {
      m_goalList.onPartTap(button, (index) => this.act(this.chains[index]!));
    }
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

  refresh(): void {
    this.chains = this.goals.getTaskList();
    this.skin.m_goalList.count = this.chains.length;
    this.showTier();
    this.bar.show(this.share);
  }

  /** The points have changed. */
  runBar(): void {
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

  private act(chain: AchieveGroup): void {
    if (!claimTap()) return;
    const goal = this.goals.goalOf(chain);
    goalAction(goal, () =>
      getProxySync(ServiceId.ACHIEVE_GOALS)?.giveBackAchieveGoals_C2S({ taskId: goal.id }),
    );
  }
}
