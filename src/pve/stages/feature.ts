import { ScreenId } from '#framework/core/ScreenId';
import type { Feature } from '#ui/Feature';

/** The ladder of stages. What the server says of it is in `TaskProxy`. */
export const stages: Feature = {
  screens: {
    [ScreenId.CUSTOMS]: 'CustomsMediator',
    [ScreenId.CUSTOMS_RANK]: 'CustomsRankMediator',
    [ScreenId.ENTER_CUSTOM]: 'EnterCustomMediator',
  },
};
