import type { Feature } from '#boot/Feature';
import { ScreenId } from '#framework/core/ScreenId';

/** The ladder of stages. What the server says of it is in `TaskProxy`. */
export const stages: Feature = {
  screens: {
    [ScreenId.CUSTOMS]: 'CustomsMediator',
    [ScreenId.CUSTOMS_RANK]: 'CustomsRankMediator',
    [ScreenId.ENTER_CUSTOM]: 'EnterCustomMediator',
  },
};
