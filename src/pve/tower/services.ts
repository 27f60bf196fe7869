import { facade } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import type { TowerService } from './TowerService';

export const getTowerService = (): TowerService | undefined =>
  facade.getProxySync<TowerService>(ServiceId.TOWER);
