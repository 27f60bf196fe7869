import { facade } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import type { ChallengeFubenService } from './ChallengeFubenService';
import type { TeamFubenService } from './TeamFubenService';
import type { WanshazhenService } from './WanshazhenService';

export const getPartyService = (): ChallengeFubenService | undefined =>
  facade.getProxySync<ChallengeFubenService>(ServiceId.CHALLENGE_FUBEN);
export const getTeamFubenService = (): TeamFubenService | undefined =>
  facade.getProxySync<TeamFubenService>(ServiceId.TEAM_FUBEN);
export const getFormationService = (): WanshazhenService | undefined =>
  facade.getProxySync<WanshazhenService>(ServiceId.WANSHAZHEN);
