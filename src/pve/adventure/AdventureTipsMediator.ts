import { Events } from '#framework/core/Events';
import { toggle } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { screen } from '#framework/modules/screen';
import { eventRows } from '#ui/main/eventRows';
import { ModuleStateHelp } from '#ui/unlocking/ModuleStateHelp';

/** Hint on the main screen that an encounter is waiting. */
export class AdventureTipsMediator extends screen('mainui', 'AdventureTips') {
  override afterAllReady(): void {
    const { m_hint } = this.skin;
    this.moduleHelp = new ModuleStateHelp(this.name as number);
    this.moduleHelp.vavezReg('btn_tishi', m_hint);
    m_hint.onClick((tap) => {
      m_hint.m_gantanhao.dispatch('tap', tap.data);
      toggle(ScreenId.ADVENTURE, 1);
      this.close();
    });
  }

  override awake(): void {
    this.eventRowsChanged();
  }

  @d_interest(Events.EVENT_ROWS_CHANGED)
  protected eventRowsChanged(): void {
    this.skin.m_eventRows.page = eventRows();
  }
}
