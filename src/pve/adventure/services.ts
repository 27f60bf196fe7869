import { facade } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import type { AdventureService } from './AdventureService';

export const getAdventureService = (): AdventureService | undefined =>
  facade.getProxySync<AdventureService>(ServiceId.ADVENTURE);
