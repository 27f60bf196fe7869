import type { Feature } from '#boot/Feature';
import { ScreenId } from '#framework/core/ScreenId';
import { FashionJinjieMediator } from './FashionJinjieMediator';
import { FashionTunshiMediator } from './FashionTunshiMediator';

export const looks: Feature = {
  screens: {
    [ScreenId.FASHION_JINJIE]: FashionJinjieMediator,
    [ScreenId.FASHION_TUNSHI]: FashionTunshiMediator,
  },
};
