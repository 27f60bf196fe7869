import { Core } from '#framework/core/Core';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { upperLayers } from '#framework/upperLayers';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { CampModel } from './CampModel';
import { TribeService } from './TribeService';

export const camp: Feature = {
  services: { [ServiceId.TRIBE]: TribeService },
  screens: {
    [ScreenId.CAMP_CREATE]: 'CampCreateMediator',
    [ScreenId.CAMP]: 'CampMediator',
    [ScreenId.CAMP_LOBBY]: 'CampLobbyMediator',
    [ScreenId.CAMP_BOSS]: 'CampBossMediator',
    [ScreenId.CAMP_JOB]: 'CampJobMediator',
    [ScreenId.CAMP_REPUTATION]: 'CampReputationMediator',
  },
  badges: {
    [Badge.CAMP_DONATE_REWARD]: () => singleton(CampModel).allDonateRewardSteak(),
    [Badge.CAMP_BOSS]: () => singleton(CampModel).updateBossSteak(),
  },

  firstConnection() {
    upperLayers.getCampPosition = () => Core.hero && singleton(CampModel).own?.position;
  },
};
