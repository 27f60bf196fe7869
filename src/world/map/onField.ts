import { Events } from '#framework/core/Events';
import { once } from '#framework/core/Facade';
import { MapType } from '#tables/map/MapType';
import { MapManager } from './MapManager';

/**
 * Runs an action as soon as the hero is on a field. It may have to wait for several maps, because one fight can follow
 * another.
 */
export function onField(action: () => void): void {
  if (MapManager.mapType === MapType.FIELD) action();
  else once(Events.MAP_ENTERED, () => onField(action));
}
