import type { Feature } from '#boot/Feature';
import { ScreenId } from '#framework/core/ScreenId';
import { GuajiMediator } from './GuajiMediator';
import { OfftimeMediator } from './OfftimeMediator';

export const income: Feature = {
  screens: {
    [ScreenId.GUAJI]: GuajiMediator,
    [ScreenId.OFFTIME]: OfftimeMediator,
  },
};
