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

/** Screen of all bosses, with a tab for each kind. */
export class BossMediator extends tabbedScreen('boss', 'Boss') {
  override afterAllReady(): void {
    const { skin } = this;
    const close = () => this.close();
    this.unlocking.vavezReg('btn_start_boss', skin.m_btnStart);
    const tabs = [skin.m_btn1, skin.m_btn2, skin.m_btn3, skin.m_btn4];
    this.setPages(skin.m_c1, tabs, [
      new PersonalBossPage(skin, this.unlocking, close),
      new MultiBossPage(skin, close),
      new WorldBossPage(skin, close),
      new VipBossPage(skin, close),
    ]);
  }

  override getTabFirstPage(): number {
    return singleton(BossProxy).isShowBossTips ? MULTI_BOSSES : super.getTabFirstPage();
  }
}
