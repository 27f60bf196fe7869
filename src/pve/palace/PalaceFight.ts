import { getProxySync, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { MapType } from '#tables/map/MapType';
import type { Fight } from '#ui/instance/Fight';

/** The treasure hunt in the palace. Its own panel has the time and the way out. */
export class PalaceFight implements Fight {
  readonly mapType = MapType.ROUND_INSTANCE;
  readonly panels = [ScreenId.IN_PALACE];
  readonly verdict = 'over';

  begin(): void {
    toggle(ScreenId.IN_PALACE, 1);
  }

  exit(): void {
    getProxySync(ServiceId.MATERIALS)?.exitPalace_C2S();
  }
}
