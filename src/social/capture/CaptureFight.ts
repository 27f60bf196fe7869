import { getProxySync } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { MapType } from '#tables/map/MapType';
import { PlayerFight } from '#ui/instance/PlayerFight';
import { reopen } from '#ui/instance/reopen';
import { CAPTURE_TAB } from './TreasureModel';

/** Fight for a rune fragment. The opponent is a copy of a player who may have the fragment. */
export class CaptureFight extends PlayerFight {
  readonly mapType = MapType.ARENA_INSTANCE;
  readonly panels = [ScreenId.TREASURE_RESULT];
  /** Whether the server has sent the result. */
  isDecided = false;

  override begin(): void {
    super.begin();
    getProxySync(ServiceId.ARENA)?.arenaGM_C2S();
  }

  exit(): void {
    getProxySync(ServiceId.RUNE)?.exitRuneCapture_C2S();
  }

  end(): void {
    if (this.isDecided) reopen(ScreenId.ARENA, CAPTURE_TAB);
  }
}
