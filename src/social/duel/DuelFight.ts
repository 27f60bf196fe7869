import { getProxySync } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { MapType } from '#tables/map/MapType';
import { PlayerFight } from '#ui/instance/PlayerFight';
import { reopen } from '#ui/instance/reopen';
import { DUEL_TAB } from './DuelModel';

/** A duel with another player, who may belong to another server. */
export class DuelFight extends PlayerFight {
  readonly mapType = MapType.DUEL;
  readonly panels = [ScreenId.KUAFU_PK_RESULT];
  /** Whether the server has sent the winner. */
  isDecided = false;

  exit(): void {
    getProxySync(ServiceId.KUAFU_PK)?.kuafuPkExit_C2S();
  }

  end(): void {
    if (this.isDecided) reopen(ScreenId.ARENA, DUEL_TAB);
  }
}
