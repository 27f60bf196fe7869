import { ScreenId } from '#framework/core/ScreenId';
import type { Feature } from '#ui/Feature';

/** Stages. Their state is in `TaskProxy`. */
export const stages: Feature = {
  screens: {
    [ScreenId.CUSTOMS]: 'CustomsMediator',
    [ScreenId.CUSTOMS_RANK]: 'CustomsRankMediator',
    [ScreenId.ENTER_CUSTOM]: 'EnterCustomMediator',
  },
};
