import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { singleton } from '#framework/core/singleton';
import { tabbedScreen } from '#ui/tabbedScreen';
import { AchieveGoalsModel } from './AchieveGoalsModel';
import { AchievementsPage } from './AchievementsPage';
import { DailyPage } from './DailyPage';
import { RoadPage } from './RoadPage';
import { VitalityModel } from './VitalityModel';

/** Screen of all goals: breakthroughs, daily goals and achievements. */
export class VitalityMediator extends tabbedScreen('vitality', 'Vitality') {
  override afterAllReady(): void {
    const { skin } = this;
    const tabs = [skin.m_btn1, skin.m_btn2, skin.m_btn3];
    this.setPages(skin.m_c1, tabs, [
      new RoadPage(skin, this.unlocking),
      new DailyPage(skin, this.unlocking),
      new AchievementsPage(skin),
    ]);
  }

  protected override showPage(): void {
    super.showPage();
    this.updateSteak();
  }

  @d_interest(Events.BREAKTHROUGH_CHANGED)
  @d_interest(Events.ACHIEVE_GOALS_CHANGED)
  @d_interest(Events.ACHIEVE_POINTS_CHANGED)
  @d_interest(Events.HERO_LEVEL_CHANGED)
  @d_interest(Events.DAILY_TASKS_CHANGED)
  @d_interest(Events.DAILY_TASK_PROGRESS_CHANGED)
  @d_interest(Events.DAILY_TASK_CLAIMED)
  @d_interest(Events.ACTIVITY_REWARD_CLAIMED)
  protected updateSteak(): void {
    const goals = singleton(AchieveGoalsModel);
    const { m_btn1, m_btn2, m_btn3 } = this.skin;
    m_btn1.isShowRedPoint(goals.updateJuyuanSteak(), true, 0, 0);
    m_btn2.isShowRedPoint(singleton(VitalityModel).vitalitySteak(), true, 0, 0);
    m_btn3.isShowRedPoint(goals.updateSteak(), true, 0, 0);
  }
}
