import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import type { Feature } from '#ui/Feature';
import { TribeCallBossService } from './TribeCallBossService';

export const campBeast: Feature = {
  services: { [ServiceId.TRIBE_CALL_BOSS]: TribeCallBossService },
  screens: {
    [ScreenId.CAMP_CALL_BOSS]: 'CampCallBossMediator',
    [ScreenId.CAMP_CALL_BOSS_REWARD]: 'CampCallBossRewardMediator',
    [ScreenId.CAMP_BUFFER]: 'CampBufferMediator',
    [ScreenId.IN_CAMP_CALL_BOSS]: 'InCampCallBossMediator',
  },
};
