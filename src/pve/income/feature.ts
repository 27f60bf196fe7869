import { ScreenId } from '#framework/core/ScreenId';
import type { Feature } from '#ui/Feature';

export const income: Feature = {
  screens: {
    [ScreenId.GUAJI]: 'GuajiMediator',
    [ScreenId.OFFTIME]: 'OfftimeMediator',
  },
};
