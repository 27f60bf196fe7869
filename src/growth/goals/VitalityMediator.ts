import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { singleton } from '#framework/core/singleton';
import { tabbedScreen } from '#ui/tabbedScreen';
import { AchieveGoalsModel } from './AchieveGoalsModel';
import { AchievementsPage } from './AchievementsPage';
import { DailyPage } from './DailyPage';
import { RoadPage } from './RoadPage';
import { VitalityModel } from './VitalityModel';

/** All that a player can aim at: breakthroughs, what the day asks for, and achievements. */
export class VitalityMediator extends tabbedScreen('vitality', 'Vitality') {
  private road!: RoadPage;
  private daily!: DailyPage;
  private achievements!: AchievementsPage;

  override afterAllReady(): void {
    const { skin } = this;
    this.road = new RoadPage(skin, this.unlocking);
    this.daily = new DailyPage(skin, this.unlocking);
    this.achievements = new AchievementsPage(skin);
    const tabs = [skin.m_btn1, skin.m_btn2, skin.m_btn3];
    this.setPages(skin.m_c1, tabs, [this.road, this.daily, this.achievements]);
  }

  protected override showPage(): void {
    super.showPage();
    this.updateSteak();
  }

  @d_interest(Events.BREAKTHROUGH_CHANGED)
  protected roadChanged(): void {
    if (this.page === this.road) this.road.refresh();
    this.updateSteak();
  }

  @d_interest(Events.ACHIEVE_GOALS_CHANGED)
  @d_interest(Events.HERO_LEVEL_CHANGED)
  protected goalsChanged(): void {
    if (this.page === this.achievements) this.achievements.refresh();
    this.updateSteak();
  }

  @d_interest(Events.ACHIEVE_POINTS_CHANGED)
  protected pointsChanged(): void {
    if (this.page === this.achievements) this.achievements.runBar();
    this.updateSteak();
  }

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
