import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { MapType } from '#tables/map/MapType';
import { BossTry } from '#ui/instance/BossTry';

export class FestivalFight extends BossTry {
  readonly mapType = MapType.FESTIVAL_BOSS;
  /** The fight has neither victory nor defeat: one hero cannot kill the boss. */
  readonly verdict = 'fought';

  constructor(readonly timeLimit: number) {
    super();
  }

  timeOut(): void {
    getProxySync(ServiceId.VQ_FESTIVAL)?.bossResult_C2S();
  }

  protected leave(): void {
    getProxySync(ServiceId.VQ_FESTIVAL)?.bossExit_C2S();
  }
}
