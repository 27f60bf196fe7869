/*
 * Looks up the map and skill services in the facade at each call; callers must be ready for
 * `undefined`.
 */
import { facade } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import type { SkillService } from './combat/SkillService';
import type { MapService } from './map/MapService';

export const getMapService = (): MapService | undefined =>
  facade.getProxySync<MapService>(ServiceId.MAP);
export const getSkillService = (): SkillService | undefined =>
  facade.getProxySync<SkillService>(ServiceId.SKILL);
