import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import type { Feature } from '#ui/Feature';
import { AdventureService } from './AdventureService';

/** Small events that heroes encounter on their way, one at a time. */
export const adventure: Feature = {
  services: { [ServiceId.ADVENTURE]: AdventureService },
  screens: {
    [ScreenId.ADVENTURE]: 'AdventureMediator',
    [ScreenId.ADVENTURE_TIPS]: 'AdventureTipsMediator',
  },
};
