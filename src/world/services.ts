import { facade } from '#framework/core/Facade';
import type { MapService } from './map/MapService';

/** The services of the world, by the ids under which the start registers them. */
export const ServiceId = { MAP_SCENE: 35, MAP: 36 } as const;

export const getMapService = (): MapService | undefined =>
  facade.getProxySync<MapService>(ServiceId.MAP);
