import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { FormationModel } from './FormationModel';
import { WanshazhenService } from './WanshazhenService';

/** The kill formation, a fight against waves of monsters. It has a tab on the screen of challenges. */
export const formation: Feature = {
  services: { [ServiceId.WANSHAZHEN]: WanshazhenService },
  screens: {
    [ScreenId.IN_WANSHAZHEN]: 'InWanshazhenMediator',
    [ScreenId.WANSHAZHEN_RANK]: 'WanshazhenRankMediator',
  },
  badges: {
    [Badge.WANSHAZHEN]: () => singleton(FormationModel).getWanshazhenSteak(),
  },
};
