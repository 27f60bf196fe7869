import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { MapType } from '#tables/map/MapType';
import { Fights } from '#ui/instance/Fights';
import { Road, TowerFight } from './TowerFight';

const SECONDS = 5;
const WHICH_ROAD = 2552;

/** Choice between two roads at a fork in the tower. If the player doesn't choose, one is selected at random. */
export class TowerChooseMediator extends screen('towerchoose', 'TowerChoose', {
  includeIn: [MapType.TOWER],
}) {
  private seconds = 0;

  private get fight(): TowerFight | undefined {
    return singleton(Fights).find(TowerFight);
  }

  override afterAllReady(): void {
    const { m_btnLeft, m_btnRight, m_txtDesc } = this.skin;
    m_txtDesc.text = CodeUtil.getMsg(WHICH_ROAD);
    m_btnLeft.onClick(() => this.fight?.choose(Road.LEFT));
    m_btnRight.onClick(() => this.fight?.choose(Road.RIGHT));
  }

  override awake(): void {
    this.seconds = SECONDS;
    this.showSeconds();
  }

  /**
   * Chooses a road at random if another screen has replaced this one before the player chose. Otherwise the hero would
   * wait for ever.
   */
  override sleep(): void {
    const { fight } = this;
    if (fight && !fight.road) fight.choose();
  }

  private showSeconds(): void {
    this.skin.m_txtTime.text = `选择倒计时${this.seconds}秒`;
  }

  /**
   * Counts down. At 0 it sends the choice each second until the server's reply closes the panel. A road that the player
   * has tapped is not changed.
   */
  override eachSecond(): void {
    this.seconds--;
    if (this.seconds > 0) this.showSeconds();
    else this.fight?.choose();
  }
}
