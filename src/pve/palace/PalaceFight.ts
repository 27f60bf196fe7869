import { getProxySync } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { MapType } from '#tables/map/MapType';
import type { Fight } from '#ui/instance/Fight';
import { Fights } from '#ui/instance/Fights';

/** Visit to the treasure palace. Its own panel shows the time and the exit. */
export class PalaceFight implements Fight {
  readonly mapType = MapType.ROUND_INSTANCE;
  readonly panels = [ScreenId.IN_PALACE];
  readonly verdict = 'over';

  begin(): void {
    singleton(Fights).showPanel(ScreenId.IN_PALACE);
  }

  exit(): void {
    getProxySync(ServiceId.MATERIALS)?.exitPalace_C2S();
  }
}
