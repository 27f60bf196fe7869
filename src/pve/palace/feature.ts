import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { FubenPalaceModel } from './FubenPalaceModel';

export const palace: Feature = {
  screens: { [ScreenId.IN_PALACE]: 'InPalaceMediator' },
  badges: { [Badge.PALACE_FUBEN]: () => singleton(FubenPalaceModel).checkPalaceSteak() },
};
