import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import type { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { tabbedScreen } from '#ui/tabbedScreen';
import { BossProxy } from './BossProxy';
import { MultiBossPage } from './MultiBossPage';
import { PersonalBossPage } from './PersonalBossPage';
import { VipBossPage } from './VipBossPage';
import { WorldBossPage } from './WorldBossPage';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.BOSS]: BossMediator;
  }
}

const MULTI_BOSSES = 1;

/** All bosses, a tab for each kind. */
export class BossMediator extends tabbedScreen('boss', 'Boss') {
  private personal!: PersonalBossPage;
  private multi!: MultiBossPage;

  override afterAllReady(): void {
    const { skin } = this;
    const close = () => this.close();
    this.personal = new PersonalBossPage(skin, this.unlocking, close);
    this.multi = new MultiBossPage(skin, close);
    this.unlocking.vavezReg('btn_start_boss', skin.m_btnStart);
    const others = [new WorldBossPage(skin, close), new VipBossPage(skin, close)];
    const tabs = [skin.m_btn1, skin.m_btn2, skin.m_btn3, skin.m_btn4];
    this.setPages(skin.m_c1, tabs, [this.personal, this.multi, ...others]);
  }

  override getTabFirstPage(): number {
    return singleton(BossProxy).isShowBossTips ? MULTI_BOSSES : super.getTabFirstPage();
  }

  @d_interest(Events.PERSONAL_BOSS_INFO_CHANGED)
  protected showPersonalBosses(): void {
    if (this.page === this.personal) this.personal.refresh();
  }

  @d_interest(Events.MULTI_BOSS_INFO_CHANGED)
  protected showMultiBosses(): void {
    if (this.page === this.multi) this.multi.refresh();
  }

  @d_interest(Events.MULTI_BOSS_TIMES_CHANGED)
  protected showRestoration(): void {
    if (this.page === this.multi) this.multi.updateBossRemainTimes();
  }
}
