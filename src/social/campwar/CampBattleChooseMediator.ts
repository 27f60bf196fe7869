import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { MapType } from '#tables/map/MapType';
import { Fights } from '#ui/instance/Fights';
import { isPageOpen } from '#world/overlayQueue';
import { CampBattleFight } from './CampBattleFight';

/** Popup in which the player chooses the hero's next action in the war of the camps. */
export class CampBattleChooseMediator extends screen('campbattlechoose', 'CampBattleChoose', {
  includeIn: [MapType.CAMP_BATTLE],
}) {
  private get fight(): CampBattleFight | undefined {
    return singleton(Fights).find(CampBattleFight);
  }

  override afterAllReady(): void {
    this.skin.m_btnCollect.onClick(() => this.fight?.goToCollect());
    this.skin.m_btnAttack.onClick(() => this.fight?.goToAttack());
  }

  override awake(): void {
    this.eachSecond();
    this.giveWay();
  }

  /** Hides the choice while another screen is open, whose buttons it would cover. */
  @d_interest(Events.MODULE_OPENED)
  @d_interest(Events.MODULE_CLOSED)
  protected giveWay(): void {
    this.skin.visible = !isPageOpen();
  }

  override eachSecond(): void {
    const { automaticTime = 0 } = this.fight ?? {};
    this.skin.m_txtTime.text = automaticTime > 0 ? `随机倒计时：${automaticTime}秒` : '';
  }
}
