import type { Feature } from '#boot/Feature';
import { ScreenId } from '#framework/core/ScreenId';
import { CustomsMediator } from './CustomsMediator';
import { CustomsRankMediator } from './CustomsRankMediator';
import { EnterCustomMediator } from './EnterCustomMediator';

/** The ladder of stages. What the server says of it is in `TaskProxy`. */
export const stages: Feature = {
  screens: {
    [ScreenId.CUSTOMS]: CustomsMediator,
    [ScreenId.CUSTOMS_RANK]: CustomsRankMediator,
    [ScreenId.ENTER_CUSTOM]: EnterCustomMediator,
  },
};
