import { Events } from '#framework/core/Events';
import { toggle } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { MapType } from '#tables/map/MapType';
import { CampCallBossModel } from './CampCallBossModel';

/** Panel beside the fight against the beast, with the damage bonus and a button to buy more. */
export class InCampCallBossMediator extends screen('campcallboss', 'InCampCallBoss', {
  includeIn: [MapType.CAMP_BOSS],
}) {
  override afterAllReady(): void {
    this.skin.m_btn_buff.onClick(() => toggle(ScreenId.CAMP_BUFFER));
  }

  override awake(): void {
    this.refresh();
  }

  @d_interest(Events.CAMP_BEAST_BUFFS_CHANGED)
  protected refresh(): void {
    this.skin.m_txt_effect.text = `伤害+${singleton(CampCallBossModel).damageBonus}%`;
  }
}
