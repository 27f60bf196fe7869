import { Events } from '#framework/core/Events';
import { dispatch, getProxySync } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { Currency } from '#tables/items/Currency';
import type { DailyGoalsCfg } from '#tables/task/DailyGoalsCfg';
import type { Page } from '#ui/tabbedScreen';
import type { ModuleStateHelp } from '#ui/unlocking/ModuleStateHelp';
import { DailyBoxes, MOST_POINTS } from './DailyBoxes';
import { GoalRows } from './GoalRows';
import type { VitalitySkin } from './RoadPage';
import { VitalityModel } from './VitalityModel';

/** Tab of the daily goals. Reached goals give points, which open reward boxes. */
export class DailyPage implements Page {
  private readonly boxes: DailyBoxes;
  private readonly rows: GoalRows<DailyGoalsCfg>;

  constructor(
    private readonly skin: VitalitySkin,
    private readonly parts: ModuleStateHelp,
  ) {
    this.boxes = new DailyBoxes(skin);
    this.rows = new GoalRows(skin.m_dailyList, rewardsOf, ({ id }) =>
      getProxySync(ServiceId.VITALITY)?.giveBackDailyTask_C2S({ taskId: id }),
    );
    skin.m_pointBar.max = MOST_POINTS;
    // The tutorial points to the list until `showGoals` registers the button of the first goal.
    parts.vavezReg('btn_daily', skin.m_dailyList);
  }

  private get model(): VitalityModel {
    return singleton(VitalityModel);
  }

  show(): void {
    this.updateVitality();
    dispatch(Events.GUIDE_TARGETS_READY, ScreenId.VITALITY);
  }

  hide(): void {
    this.boxes.hide();
  }

  @d_interest(Events.DAILY_TASKS_CHANGED)
  @d_interest(Events.DAILY_TASK_CLAIMED)
  protected updateVitality(): void {
    const { activity } = this.model;
    this.skin.m_txtActivity.text = String(activity);
    this.skin.m_pointBar.value = Math.min(activity, MOST_POINTS);
    this.showBoxes();
    this.showGoals();
  }

  @d_interest(Events.ACTIVITY_REWARD_CLAIMED)
  protected showBoxes(): void {
    this.boxes.show();
  }

  @d_interest(Events.DAILY_TASK_PROGRESS_CHANGED)
  @d_interest(Events.HERO_LEVEL_CHANGED)
  protected showGoals(): void {
    this.rows.show(this.model.getTaskList());
    const first = this.skin.m_dailyList.itemAt(0);
    if (first) this.parts.vavezReg('btn_daily', first.m_btnGet);
  }
}

const rewardsOf = ({ itemOrder, coin, exp, activity }: DailyGoalsCfg) => {
  const points = [
    [Currency.COIN, coin],
    [Currency.EXPERIENCE, exp],
    [Currency.ACTIVITY, activity],
  ] as const;
  return [...itemOrder, ...points.filter(([, count]) => count > 0)];
};
