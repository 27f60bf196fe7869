import { getProxySync } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { MapType } from '#tables/map/MapType';
import { PlayerFight } from '#ui/instance/PlayerFight';
import { reopen } from '#ui/instance/reopen';

const LADDER_TAB = 0;

/** Fight against the player who holds a rank in the arena. The opponent is a copy, because the player may be absent. */
export class ArenaFight extends PlayerFight {
  readonly mapType = MapType.ARENA;

  exit(): void {
    getProxySync(ServiceId.ARENA)?.arenaLeaveScene_C2S();
  }

  end(): void {
    reopen(ScreenId.ARENA, LADDER_TAB);
  }
}
