import { facade } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import type { BossService } from './BossService';

export const getBossService = (): BossService | undefined =>
  facade.getProxySync<BossService>(ServiceId.BOSS);
