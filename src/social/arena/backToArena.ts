import { Events } from '#framework/core/Events';
import { mediatorExec, once } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { MapType } from '#tables/map/MapType';
import { MapManager } from '#world/map/MapManager';

/** Opens a tab of the arena as soon as the hero is back on its field, unless the fight leads to another map. */
export function backToArena(tab: number): void {
  once(Events.MAP_ENTERED, () => {
    if (MapManager.mapType !== MapType.FIELD) return;
    mediatorExec(ScreenId.ARENA, false, 'setTab', true, tab);
  });
}
