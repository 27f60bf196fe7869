import { Events } from '#framework/core/Events';
import { getProxySync } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { MapType } from '#tables/map/MapType';
import { askToSettle } from '#ui/instance/askToSettle';
import type { Fight } from '#ui/instance/Fight';
import { Fights } from '#ui/instance/Fights';
import { FormationModel } from './FormationModel';

/** Kill formation: waves of monsters until the hero dies or the time is up. */
export class FormationFight implements Fight {
  readonly mapType = MapType.KILL_FORMATION;
  readonly delay = 500;
  readonly panels = [ScreenId.IN_WANSHAZHEN, ScreenId.IN_FUBEN_REWARD];
  /** Whether the fight already has a result, so that the hero loses no rewards by leaving. */
  wanshazhenIsOver = false;

  begin(): void {
    singleton(Fights).showPanel(ScreenId.IN_WANSHAZHEN);
    singleton(Fights).showPanel(ScreenId.IN_FUBEN_REWARD, this, '', '', '第1波', false);
  }

  exit(): void {
    if (this.wanshazhenIsOver) getProxySync(ServiceId.WANSHAZHEN)?.killFormationExit_C2S();
    else askToSettle(() => getProxySync(ServiceId.WANSHAZHEN)?.killFormationResult_C2S());
  }

  /** Shows the defeat if the hero dies in the first wave, because the server sends no result for it. */
  @d_interest(Events.HERO_DIED)
  protected checkIsShowFail(): void {
    if (singleton(FormationModel).wanshazhenBoci > 1) return;
    this.wanshazhenIsOver = true;
    singleton(Fights).showResult(false);
  }
}
