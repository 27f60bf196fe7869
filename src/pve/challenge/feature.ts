import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { upperFeatures } from '#world/upperFeatures';
import { ChallengeFubenProxy } from './ChallengeFubenProxy';
import { ChallengeFubenService } from './ChallengeFubenService';
import { TeamFubenService } from './TeamFubenService';

export const challenge: Feature = {
  services: {
    [ServiceId.CHALLENGE_FUBEN]: ChallengeFubenService,
    [ServiceId.TEAM_FUBEN]: TeamFubenService,
  },
  screens: {
    [ScreenId.CHALLENGE_FUBEN]: 'ChallengeFubenMediator',
    [ScreenId.FUBEN_INVITATION]: 'FubenInvitationMediator',
    [ScreenId.FUBEN_MATCHING]: 'FubenMatchingMediator',
    [ScreenId.IN_DEFENSE_FUBEN]: 'InDefenseFubenMediator',
  },
  badges: {
    [Badge.TEAM_FUBEN]: () => singleton(ChallengeFubenProxy).getTeamFubenSteak(),
    [Badge.DEFENSE_FUBEN]: () => singleton(ChallengeFubenProxy).getDefenseFubenSteak(),
  },
  firstConnection() {
    upperFeatures.challengeFubenProxy = singleton(ChallengeFubenProxy);
  },
};
