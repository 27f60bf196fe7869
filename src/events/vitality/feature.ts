import type { Feature } from '#boot/Feature';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { Badge } from '#ui/badges/badges';
import { VitalityModel } from './VitalityModel';

export const vitality: Feature = {
  screens: {
    [ScreenId.VITALITY]: 'VitalityMediator',
    [ScreenId.VITALITY_SUCCESS]: 'VitalitySuccessMediator',
    [ScreenId.VITALITY_REWARD]: 'VitalityRewardMediator',
  },
  badges: { [Badge.VITALITY]: () => singleton(VitalityModel).getAllSteak() },
};
