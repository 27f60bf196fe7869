import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { DateUtils } from '#framework/time/DateUtils';
import { formatCountDownTime } from '#framework/time/formatCountDownTime';
import { MapType } from '#tables/map/MapType';
import { FormationModel } from './FormationModel';

const BANNER_SECONDS = 3;

/** Panel in the kill formation: remaining time, and a banner for each new wave */
export class InWanshazhenMediator extends screen('inwanshazhen', 'InWanshazhen', {
  includeIn: [MapType.KILL_FORMATION],
}) {
  private secondsOfBanner = 0;

  override awake(): void {
    this.skin.m_btnReward.visible = false;
    this.updateBoci();
  }

  @d_interest(Events.KILL_FORMATION_WAVE_CHANGED)
  protected updateBoci(): void {
    this.skin.m_boci.m_txtBoci.text = String(singleton(FormationModel).wanshazhenBoci);
    this.secondsOfBanner = BANNER_SECONDS;
    this.eachSecond();
  }

  override eachSecond(): void {
    const left = singleton(FormationModel).wanshazhenOverTimer - DateUtils.serverTime;
    if (left > 0) this.skin.m_txtTime.text = formatCountDownTime(left);
    this.skin.m_boci.visible = this.secondsOfBanner > 0;
    this.secondsOfBanner--;
  }
}
