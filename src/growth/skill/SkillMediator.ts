import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import type { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { tabbedScreen } from '#ui/tabbedScreen';
import { SkillModel } from '#world/combat/SkillModel';
import { MeridiansPage } from './MeridiansPage';
import { SkillsPage } from './SkillsPage';
import { WeaponsPage } from './WeaponsPage';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.SKILL]: SkillMediator;
  }
}

/**
 * Screen of skills, meridians and divine weapons. Each tab has a class of its own, and only the open one is updated.
 */
export class SkillMediator extends tabbedScreen('skill', 'Skill') {
  override neverRecycle = true;

  override afterAllReady(): void {
    const { skin } = this;
    const { m_btn1, m_btn2, m_btn3, m_btnOneKey, m_btnLevelUp2, m_panelTop } = skin;
    this.unlocking.vavezReg('btn_levelup', m_btnOneKey);
    this.unlocking.vavezReg('btn_close', m_panelTop.m_btnClose);
    this.unlocking.vavezReg('btn_btnLevelUp2', m_btnLevelUp2);
    const pages = [new SkillsPage(skin), new MeridiansPage(skin), new WeaponsPage(skin)];
    this.setPages(skin.m_c1, [m_btn1, m_btn2, m_btn3], pages);
  }

  protected override showPage(): void {
    super.showPage();
    this.showDot();
  }

  /** Updates the red dot of the first tab, which shows the skills. */
  @d_interest(Events.SKILL_LIST_CHANGED)
  @d_interest(Events.SKILLS_UPGRADED)
  @d_interest(Events.HERO_LEVEL_CHANGED)
  @d_interest(Events.HERO_MONEY_CHANGED)
  protected showDot(): void {
    this.skin.m_btn1.isShowRedPoint(singleton(SkillModel).badgeHasAllUpdate());
  }
}
