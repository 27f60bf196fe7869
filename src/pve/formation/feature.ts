import type { Feature } from '#boot/Feature';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { Badge } from '#ui/badges/badges';
import { ChallengeFubenProxy } from '../challenge/ChallengeFubenProxy';
import { WanshazhenService } from './WanshazhenService';

export const formation: Feature = {
  services: { [ServiceId.WANSHAZHEN]: WanshazhenService },
  screens: {
    [ScreenId.WANSHAZHEN_RANK]: 'WanshazhenRankMediator',
    [ScreenId.IN_WANSHAZHEN]: 'InWanshazhenMediator',
  },
  badges: {
    [Badge.WANSHAZHEN]: () => singleton(ChallengeFubenProxy).getWanshazhenSteak(),
  },
};
