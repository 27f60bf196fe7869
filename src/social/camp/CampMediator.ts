import { facade, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { screen } from '#framework/modules/screen';
import { Badge } from '#ui/badges/badges';
import { ModuleStateHelp } from '#ui/unlocking/ModuleStateHelp';

/** Screen of the camp's mountain. Its buildings lead to all features of the camp. */
export class CampMediator extends screen('camp', 'Camp') {
  override afterAllReady(): void {
    const { skin } = this;
    this.moduleHelp = new ModuleStateHelp(this.name as number);
    for (const [button, id, badge] of [
      [skin.m_btn_0, ScreenId.CAMP_LOBBY, Badge.CAMP_DONATE_REWARD],
      [skin.m_btn_1, ScreenId.SHOP],
      [skin.m_btn_2, ScreenId.TOWER],
      [skin.m_btn_3, ScreenId.CAMP_FUBEN, Badge.CAMP_FUBEN],
      [skin.m_btn_5, ScreenId.CAMP_BOSS, Badge.CAMP_BOSS],
      [skin.m_btn_6, ScreenId.CAMP_BATTLE],
      [skin.m_btn_7, ScreenId.CAMP_CALL_BOSS],
    ] as const) {
      button.onClick(() => toggle(id, 1, true, ScreenId.CAMP));
      this.moduleHelp.vavezReg(String(id), button);
      if (badge) this.registBadgeIcon(button, [badge]);
      // Locks the buttons of features that have no screen yet.
      if (!facade.hasMediator(id)) this.moduleHelp.closeModule(String(id), true);
    }
  }
}
