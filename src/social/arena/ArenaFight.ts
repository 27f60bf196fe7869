import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { MapType } from '#tables/map/MapType';
import { PlayerFight } from '#ui/instance/PlayerFight';
import { backToArena } from './backToArena';

const LADDER_TAB = 0;

/** The fight against the image of the player who holds a place in the arena. */
export class ArenaFight extends PlayerFight {
  readonly mapType = MapType.ARENA;

  exit(): void {
    getProxySync(ServiceId.ARENA)?.arenaLeaveScene_C2S();
  }

  end(): void {
    backToArena(LADDER_TAB);
  }
}
