import { Events } from '#framework/core/Events';
import { once } from '#framework/core/Facade';
import { MapType } from '#tables/map/MapType';
import { MapManager } from './MapManager';

/** Does something as soon as the hero stands on a field. After a fight the next map may be another fight's. */
export function onField(action: () => void): void {
  if (MapManager.mapType === MapType.FIELD) action();
  else once(Events.MAP_ENTERED, () => onField(action));
}
