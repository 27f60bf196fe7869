import { ScreenId } from '#framework/core/ScreenId';
import type { Feature } from '#ui/Feature';

/** Stages: fights against a boss after which the hero moves on to the next field. Their state is in `TaskProxy`. */
export const stages: Feature = {
  screens: {
    [ScreenId.CUSTOMS]: 'CustomsMediator',
    [ScreenId.CUSTOMS_RANK]: 'CustomsRankMediator',
    [ScreenId.ENTER_CUSTOM]: 'EnterCustomMediator',
  },
};
