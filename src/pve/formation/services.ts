import { facade } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import type { WanshazhenService } from './WanshazhenService';

export const getFormationService = (): WanshazhenService | undefined =>
  facade.getProxySync<WanshazhenService>(ServiceId.WANSHAZHEN);
