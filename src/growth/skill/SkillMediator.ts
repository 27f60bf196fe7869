import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import type { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { tabbedScreen } from '#framework/modules/tabbedScreen';
import { Badge } from '#ui/badges/badges';
import { ModuleStateHelp } from '#ui/unlocking/ModuleStateHelp';
import { SkillModel } from '#world/combat/SkillModel';
import { MeridiansTab } from './MeridiansTab';
import { SkillsTab } from './SkillsTab';
import type { SkillTab } from './SkillTab';
import { WeaponsTab } from './WeaponsTab';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.SKILL]: SkillMediator;
  }
}

/** Skills, meridians and divine weapons. Each page is a class of its own, and only the one that shows hears of changes. */
export class SkillMediator extends tabbedScreen('skill', 'Skill') {
  override neverRecycle = true;
  declare protected page: SkillTab | undefined;

  override afterAllReady(): void {
    const { skin } = this;
    const { m_btn1, m_btn2, m_btn3, m_btnOneKey, m_btnLevelUp2, m_panelTop } = skin;
    const help = new ModuleStateHelp(this.name as number);
    this.moduleHelp = help;
    help.vavezReg('btn_levelup', m_btnOneKey);
    help.vavezReg('btn_close', m_panelTop.m_btnClose);
    help.vavezReg('btn_btnLevelUp2', m_btnLevelUp2);
    [m_btn1, m_btn2, m_btn3].forEach((button, index) => {
      help.vavezReg(String(index), button);
    });
    this.registBadgeIcon(m_btn2, [Badge.JINGMAI]);
    this.registBadgeIcon(m_btn3, [Badge.CLUES]);
    const pages = [new SkillsTab(skin), new MeridiansTab(skin), new WeaponsTab(skin)];
    this.setPages(skin.m_c1, pages);
  }

  protected override showPage(): void {
    super.showPage();
    this.showDot();
  }

  /** The first tab has something to do. */
  private showDot(): void {
    this.skin.m_btn1.isShowRedPoint(singleton(SkillModel).badgeHasAllUpdate());
  }

  @d_interest(Events.SKILL_LIST_CHANGED)
  @d_interest(Events.SKILLS_UPGRADED)
  @d_interest(Events.HERO_LEVEL_CHANGED)
  protected skillsChanged(): void {
    this.page?.skillsChanged?.();
    this.showDot();
  }

  @d_interest(Events.HERO_MONEY_CHANGED)
  protected moneyChanged(): void {
    this.page?.moneyChanged?.();
    this.showDot();
  }

  @d_interest(Events.BAG_CHANGED)
  protected bagChanged(): void {
    this.page?.bagChanged?.();
  }

  @d_interest(Events.JINGMAI_CHANGED)
  protected meridiansChanged(): void {
    this.page?.meridiansChanged?.();
  }

  @d_interest(Events.SHENWU_LOADED)
  @d_interest(Events.SHENWU_CLUE_UNLOCKED)
  @d_interest(Events.SHENWU_UPGRADED)
  protected weaponsChanged(): void {
    this.page?.weaponsChanged?.();
  }

  @d_interest(Events.SHENWU_ACTIVATED)
  protected weaponActivated(): void {
    this.page?.weaponActivated?.();
  }
}
