import { Events } from '#framework/core/Events';
import { mediatorExec, once } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { MapType } from '#tables/map/MapType';
import { MapManager } from '#world/map/MapManager';

/** The hero is on its way back from a fight: it finds the tab open from which it has come, unless the way leads elsewhere. */
export function backToArena(tab: number): void {
  once(Events.MAP_ENTERED, () => {
    if (MapManager.mapType !== MapType.FIELD) return;
    mediatorExec(ScreenId.ARENA, false, 'setTab', true, tab);
  });
}
