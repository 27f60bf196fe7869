import { facade } from '#framework/core/Facade';
import type { SkillService } from './combat/SkillService';
import type { MapService } from './map/MapService';

/** The services of the world, by the ids under which the start registers them. */
export const ServiceId = { MAP_SCENE: 35, MAP: 36, SKILL: 56 } as const;

export const getMapService = (): MapService | undefined =>
  facade.getProxySync<MapService>(ServiceId.MAP);
export const getSkillService = (): SkillService | undefined =>
  facade.getProxySync<SkillService>(ServiceId.SKILL);
