import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { ArenaProxy } from './ArenaProxy';
import { ArenaService } from './ArenaService';

export const arena: Feature = {
  services: { [ServiceId.ARENA]: ArenaService },
  screens: {
    [ScreenId.ARENA]: 'ArenaMediator',
    [ScreenId.ARENA_REWARD]: 'ArenaRewardMediator',
  },
  badges: {
    [Badge.ARENA]: () => singleton(ArenaProxy).getPvpSteak(),
    [Badge.ARENA_REWARD]: () => singleton(ArenaProxy).getPvpRewardSteak(),
  },
};
