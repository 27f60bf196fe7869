import type { Feature } from '#boot/Feature';
import { ScreenId } from '#framework/core/ScreenId';

export const income: Feature = {
  screens: {
    [ScreenId.GUAJI]: 'GuajiMediator',
    [ScreenId.OFFTIME]: 'OfftimeMediator',
  },
};
