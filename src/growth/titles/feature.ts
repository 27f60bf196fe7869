import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { Badge } from '#ui/badges/badges';
import type { Feature } from '#ui/Feature';
import { TitleModel } from './TitleModel';
import { TitleService } from './TitleService';

export const titles: Feature = {
  services: { [ServiceId.TITLE]: TitleService },
  screens: { [ScreenId.TITLE]: 'TitleMediator' },
  badges: { [Badge.TITLE]: () => singleton(TitleModel).updateSteak() },
};
