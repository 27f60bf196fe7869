import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { upperLayers } from '#framework/upperLayers';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { AchieveGoalsModel } from './AchieveGoalsModel';
import { AchieveGoalsService } from './AchieveGoalsService';
import { VitalityModel } from './VitalityModel';
import { VitalityService } from './VitalityService';

export const goals: Feature = {
  services: {
    [ServiceId.ACHIEVE_GOALS]: AchieveGoalsService,
    [ServiceId.VITALITY]: VitalityService,
  },
  screens: {
    [ScreenId.VITALITY]: 'VitalityMediator',
    [ScreenId.VITALITY_SUCCESS]: 'VitalitySuccessMediator',
    [ScreenId.VITALITY_REWARD]: 'VitalityRewardMediator',
  },
  badges: { [Badge.VITALITY]: () => singleton(VitalityModel).getAllSteak() },
  firstConnection() {
    upperLayers.getBreakLevel = () => {
      const { breakLevel, isLevelKnown } = singleton(AchieveGoalsModel);
      return isLevelKnown ? breakLevel : undefined;
    };
    upperLayers.mayBreakThrough = () => singleton(AchieveGoalsModel).updateJuyuanSteak();
  },
};
