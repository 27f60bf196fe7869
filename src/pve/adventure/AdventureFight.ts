import { getProxySync, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { MapType } from '#tables/map/MapType';
import type { Fight } from '#ui/instance/Fight';

/** Fight against the enemy of an encounter. */
export class AdventureFight implements Fight {
  readonly mapType = MapType.ADVENTURE;
  readonly delay = 500;

  begin(): void {
    toggle(ScreenId.ADVENTURE_TIPS, -1);
  }

  exit(): void {
    getProxySync(ServiceId.ADVENTURE)?.adventureExit_C2S();
  }
}
