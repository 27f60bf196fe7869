import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { upperFeatures } from '#world/upperFeatures';
import { GodRuneModel } from './GodRuneModel';
import { RuneService } from './RuneService';

export const godRune: Feature = {
  services: { [ServiceId.RUNE]: RuneService },
  screens: {
    [ScreenId.GOD_RUNE]: 'GodRuneMediator',
    [ScreenId.GOD_RUNE_CHANGE]: 'GodRuneChangeMediator',
    [ScreenId.RUNE_PHAGOCYTOSIS]: 'RunePhagocytosisMediator',
  },
  badges: { [Badge.GOD_RUNE]: () => singleton(GodRuneModel).getSteak() },
  firstConnection: () => {
    upperFeatures.godRuneModel = singleton(GodRuneModel);
  },
};
