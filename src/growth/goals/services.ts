import { facade } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import type { AchieveGoalsService } from './AchieveGoalsService';

export const getGoalsService = (): AchieveGoalsService | undefined =>
  facade.getProxySync<AchieveGoalsService>(ServiceId.ACHIEVE_GOALS);
