import type { Feature } from '#boot/Feature';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { upperLayers } from '#framework/upperLayers';
import { AchieveGoalsModel } from './AchieveGoalsModel';
import { AchieveGoalsService } from './AchieveGoalsService';

export const goals: Feature = {
  services: { [ServiceId.ACHIEVE_GOALS]: AchieveGoalsService },
  firstConnection() {
    upperLayers.getBreakLevel = () => singleton(AchieveGoalsModel).breakLevel;
  },
};
