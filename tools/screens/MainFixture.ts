import type { Button } from '#engine/ui/Button';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, toggle } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { showClientTips } from '#framework/tips/SystemTips';
import { getResUrl } from '#tables/getResUrl';
import { showItemTips } from '#tables/items/showItemTips';
import { showAlert } from '#ui/alert/alert';
import { fixture } from './fixture';
import { ids } from './ids';

/** Main screen of the test page, with a button for each of its other screens. */
export class MainFixture extends fixture('fixtureMain', 'Main') {
  override neverRecycle = true;

  override afterAllReady(): void {
    const { skin } = this;
    this.addIcon(skin.m_mail, 'mail', ids.mail);
    this.addIcon(skin.m_friends, 'rank', ids.friends);
    this.addIcon(skin.m_shop, 'shop', ids.shop);
    this.addIcon(skin.m_arena, 'arena', ids.arena);
    this.addIcon(skin.m_trial, 'customs', ids.trial);
    skin.m_btnLevel.onClick(() => {
      Core.hero!.level++;
      dispatch(Events.HERO_LEVEL_CHANGED);
    });
    skin.m_btnTips.onClick(() => {
      for (const code of [1005, 1000, 1002, 2002, 1031]) showClientTips(code);
    });
    skin.m_btnGain.onClick(() => {
      showItemTips({ itemId: '10201', count: 500 });
      showItemTips({ itemId: '10301', count: 20 });
    });
    skin.m_btnAlert.onClick(() => {
      const answered = (result: number) => showClientTips(`${result}`);
      showAlert({ message: '是否确定购买？', timer: 10, alertDefine: 1, callback: answered });
    });
  }

  override awake(): void {
    this.showLevel();
  }

  @d_interest(Events.HERO_LEVEL_CHANGED)
  showLevel(): void {
    this.skin.m_txtLevel.text = `${Core.hero!.level}级`;
  }

  private addIcon(button: Button, picture: string, id: number): void {
    button.icon = getResUrl(`p/main/${picture}.png`);
    button.onClick(() => toggle(id));
  }
}
