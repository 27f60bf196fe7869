import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import { MapLineDB } from '#tables/map/MapLineDB';

/** Returns whether the hero is on a field, where the main screen shows all its buttons, and not in an instance. */
export const isOnField = (): boolean => singleton(MapLineDB).isNormal(Core.mapId);
