import { Events } from '#framework/core/Events';
import { mediatorExec, once } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { MapType } from '#tables/map/MapType';
import { MapManager } from '#world/map/MapManager';
import { isScreenInUse } from '#world/overlayQueue';

/**
 * After a fight, opens a tab of the arena once the hero is back on its field. Doesn't open it if the hero enters
 * another map, or if the player is busy with another screen.
 */
export function backToArena(tab: number): void {
  once(Events.MAP_ENTERED, () => {
    if (MapManager.mapType !== MapType.FIELD || isScreenInUse()) return;
    mediatorExec(ScreenId.ARENA, false, 'setTab', true, tab);
  });
}
