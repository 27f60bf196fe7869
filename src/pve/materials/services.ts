import { facade } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import type { MaterialsService } from './MaterialsService';

export const getMaterialsService = (): MaterialsService | undefined =>
  facade.getProxySync<MaterialsService>(ServiceId.MATERIALS);
